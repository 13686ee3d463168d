using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Store;

/// <summary>
/// A window of the shop before all menus, in the garage as in the race. Escape closes the one in front, before it does
/// anything to what lies beneath.
/// </summary>
public abstract class StorePopup : Element
{
    private static readonly List<StorePopup> m_Open = [];

    private Element? m_FocusBefore;

    static StorePopup() => HostReset.Register(m_Open.Clear);

    /// <param name="panel">The window itself.</param>
    protected StorePopup(Element panel)
    {
        (Anchor, Shown) = (Anchor.Fill, false);
        Children = [new Image { Anchor = Anchor.Fill, Color = Palette.Ink.WithAlpha(0.76f), CatchesPointers = true }, MainPanel = panel];
    }

    protected Element MainPanel { get; }

    public static bool IsAnyOpen => m_Open.Count > 0;

    /// <summary>False when none is open.</summary>
    public static bool CloseFront()
    {
        if (m_Open is not [.., var front]) return false;
        front.OnClosePressed();
        return true;
    }

    public void UpdatePanel(bool active)
    {
        if (active == Shown) return;
        if (active) m_FocusBefore = Focus.Current ?? Focus.Suggested;
        Shown = active;
        if (active)
        {
            MainPanel.Scale = Vector2.Zero;
            MainPanel.ScaleTo(1, 0.3f).With(Ease.OutBack);
            FillStore();
        }
        else if (m_FocusBefore is { Alive: true }) Focus.Suggest(m_FocusBefore);
    }

    public virtual void OnClosePressed()
    {
        SoundManager.Instance.PlayButtonClick();
        UpdatePanel(false);
    }

    /// <summary>Shows prices and whatever else may have changed since the last time.</summary>
    protected abstract void FillStore();

    protected override void OnEnabled()
    {
        m_Open.Add(this);
        PracticeShop.Instance.Changed += FillStore;
    }

    protected override void OnDisabled()
    {
        m_Open.Remove(this);
        PracticeShop.Instance.Changed -= FillStore;
    }

    /// <summary>Puts elements into the window.</summary>
    protected void Fill(params ReadOnlySpan<Element> children)
    {
        foreach (var child in children) MainPanel.Add(child);
    }

    /// <summary>The ground of a window, with a way out at its upper right corner.</summary>
    protected static Plate Window(float width, float height) => new()
    {
        Size = new Vector2(width, height), Color = new Color(38, 38, 41), CastsShadow = true, CatchesPointers = true,
    };

    protected IconButton CreateCloseButton() => new()
    {
        Dock = Anchor.TopRight, Position = new Vector2(-16, -16), Size = new Vector2(Measure.Target), HasGlass = false, Icon = Icons.Close,
        OnClick = OnClosePressed,
    };
}
