using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Core.Widgets;

/// <summary>A window in front of everything else. Escape closes the front one first.</summary>
public abstract class Popup : Element
{
    private const float RoomAround = 60;

    private static readonly List<Popup> m_Open = [];

    private readonly FocusMemory m_FocusMemory = new();
    private IconButton? m_CloseButton;

    static Popup() => HostReset.Register(m_Open.Clear);

    /// <param name="panel">The visible part of the window.</param>
    protected Popup(Element panel)
    {
        (Anchor, Shown) = (Anchor.Fill, false);
        Children =
        [
            new Image { Anchor = Anchor.Fill, Color = Palette.Ink.WithAlpha(0.76f), CatchesPointers = true },
            new Fitted { LeastHeight = panel.Size.Y + RoomAround, Children = [MainPanel = panel] },
        ];
    }

    protected Element MainPanel { get; }

    public static bool IsAnyOpen => m_Open.Count > 0;

    /// <summary>Closes the front window. False if none is open, or if something else lies over it, such as the settings.</summary>
    public static bool CloseFront()
    {
        if (m_Open.FindLast(Focus.IsInFront) is not { } front) return false;
        front.OnClosePressed();
        return true;
    }

    public void UpdatePanel(bool active)
    {
        if (active == Shown) return;
        if (active) m_FocusMemory.Remember();
        Shown = active;
        if (active)
        {
            MainPanel.Scale = Vector2.Zero;
            MainPanel.ScaleTo(1, 0.3f).With(Ease.OutBack);
            // A window that suggests nothing else must not leave the focus behind it.
            if (m_CloseButton != null) Focus.Suggest(m_CloseButton);
            OnOpened();
        }
        else
        {
            foreach (var other in m_Open) other.m_FocusMemory.Leave(this, m_FocusMemory);
            m_FocusMemory.Restore();
            OnClosed();
        }
    }

    public virtual void OnClosePressed()
    {
        SoundManager.Instance.PlayButtonClick();
        UpdatePanel(false);
    }

    protected virtual void OnOpened() { }

    protected virtual void OnClosed() { }

    protected override void OnEnabled() => m_Open.Add(this);

    protected override void OnDisabled() => m_Open.Remove(this);

    /// <summary>Adds elements to the window.</summary>
    protected void Fill(params ReadOnlySpan<Element> children)
    {
        foreach (var child in children) MainPanel.Add(child);
    }

    /// <summary>The background of a window, with a button that closes it in the upper right corner.</summary>
    protected static Plate Window(float width, float height) => new()
    {
        Size = new Vector2(width, height), Color = new Color(38, 38, 41), CastsShadow = true, CatchesPointers = true,
    };

    protected static Label CreateTitle(string key) => new Label
    {
        Dock = Anchor.TopLeft, Position = new Vector2(42, -30), Size = new Vector2(800, 60), FontSize = TextSize.MainButton,
        Weight = FontWeight.ExtraBold, Leans = true,
    }.Localized(key, GuiLocalize.CaseType.AllUpper);

    protected IconButton CreateCloseButton() => m_CloseButton = new IconButton
    {
        Dock = Anchor.TopRight, Position = new Vector2(-16, -16), Size = new Vector2(Measure.Target), HasGlass = false,
        Icon = Icons.Close,
        OnClick = OnClosePressed,
    };
}
