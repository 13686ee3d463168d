using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Garage;
using Duneshift.Game.StartUp;

namespace Duneshift.Game.Menus;

/// <summary>A short notice over the garage. It disappears after a while, or shows a turning wheel until it is replaced.</summary>
public sealed class InfoPanel : Element
{
    private const float FadeSeconds = 0.2f;
    private const float ShownSeconds = 2;

    /// <summary>For more than a line of text.</summary>
    private const float SecondsToRead = 5;

    private const float SecondsPerTurn = 4.5f;
    private const float SideMargin = 36;
    private const float SideMarginInTopBar = 20;
    private const float SignWidth = 54;
    private const float LeastHeight = 88;
    private const float TopMargin = 12;

    /// <summary>Just below the car's name, and above the label at its door.</summary>
    private const float MarginOverCar = 240;

    /// <summary>The width between the buttons on the left and the car's panel.</summary>
    private const float WidthOverRoom = 600;

    private readonly Image m_Busy;
    private Sequence? m_InfoSequence;

    public InfoPanel()
    {
        (Pivot, Shown) = (new Vector2(0.5f, 1), false);
        (Scale, Alpha) = (Vector2.UnitY, 0);
        Children =
        [
            // Not transparent, since there may be icons behind it.
            new Plate { Anchor = Anchor.Fill },
            m_Busy = new Image { Anchor = Anchor.Left, Size = new Vector2(34), Icon = Icons.Wheel, Color = Palette.Orange },
            InfoText = new Label { Anchor = Anchor.Fill, Weight = FontWeight.SemiBold },
        ];
    }

    public Label InfoText { get; }

    /// <summary>
    /// Moves the notice to the top, between badge and balances, where it doesn't cover any buttons. A notice that has been read there
    /// stays until it disappears: it would jump into the middle of what the player sees next.
    /// </summary>
    public bool IsInTopBar
    {
        get;
        set
        {
            if (field == value || (field && Shown && Alpha > 0)) return;
            field = value;
            Fit();
        }
    }

    public void OpenPanel(string text, bool autoHide)
    {
        InfoText.Text = text;
        m_Busy.Shown = !autoHide;
        Fit();
        Tweening.Kill(m_Busy);
        if (!autoHide) m_Busy.TurnTo(new Vector3(0, 0, m_Busy.Rotation.Z - 360), SecondsPerTurn).Loop();
        Shown = true;
        Fade(1, 0).OnCompleted(() =>
        {
            if (autoHide) HidePanel(InfoText.Wraps ? SecondsToRead : ShownSeconds);
        });
    }

    public void HidePanel(float delay) => Fade(0, delay).OnCompleted(() => Shown = false);

    /// <summary>Makes way for a lost connection, which is told at the same time: it may have cost the player a purchase.</summary>
    protected override void OnLateFrame()
    {
        if (!IsInTopBar) return;
        var profile = IngarageUI.Instance!.ProfileMainPanel;
        Position = new Vector2(
            profile.Shown ? profile.NoticeX : TopPanel.FreeFrom + TopPanel.FreeWidth / 2, -TopMargin - ConnectionNotice.Bottom);
    }

    /// <summary>
    /// Fits the width to the text, which wraps if there is no room. In the top bar the notice fills the whole space, to cover a
    /// banner that may be there.
    /// </summary>
    private void Fit()
    {
        var margin = IsInTopBar ? SideMarginInTopBar : SideMargin;
        var left = m_Busy.Shown ? margin + SignWidth : margin;
        m_Busy.X = margin + 17;
        InfoText.Margin = new Edges(left, 0, margin, 0);
        (InfoText.Wraps, InfoText.FontSize) = (false, TextSize.Row);
        Size = new Vector2(left + InfoText.TextExtent.X + margin, LeastHeight);
        (Anchor, Position) = IsInTopBar ? (Anchor.TopLeft, Position) : (Anchor.Top, new Vector2(0, -MarginOverCar));
        InfoText.Align = IsInTopBar && !m_Busy.Shown ? TextAlign.Center : TextAlign.Left;
        var room = IsInTopBar ? TopPanel.FreeWidth : WidthOverRoom;
        if (Size.X <= room)
        {
            if (IsInTopBar) Size = Size with { X = room };
            return;
        }

        (InfoText.Wraps, InfoText.FontSize) = (true, IsInTopBar ? TextSize.Label : TextSize.Row);
        Size = Size with { X = room };
        var (width, height) = (MathF.Ceiling(InfoText.TextExtent.X), InfoText.TextExtent.Y);
        Size = new Vector2(IsInTopBar ? room : left + width + margin, MathF.Max(LeastHeight, height + 20));
    }

    private Sequence Fade(float end, float delay)
    {
        m_InfoSequence?.Kill();
        return m_InfoSequence = new Sequence().AppendInterval(delay)
            .Append(this.FadeTo(end, FadeSeconds)).Join(this.ScaleTo(new Vector2(end, 1), FadeSeconds));
    }
}
