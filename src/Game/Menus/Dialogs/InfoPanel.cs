using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Menus;

/// <summary>A notice of one line that fades in over the garage. It goes by itself, or turns a wheel until another takes its place.</summary>
public sealed class InfoPanel : Element
{
    private const float FadeSeconds = 0.2f;
    private const float ShownSeconds = 2;
    private const float SecondsPerTurn = 4.5f;
    private const float SideMargin = 36;
    private const float SignWidth = 54;
    private const float HeightOverRoom = -386;
    private const float HeightInTopBar = -54;

    private readonly Image m_Busy;
    private Sequence? m_InfoSequence;

    public InfoPanel()
    {
        (Anchor, Shown) = (Anchor.Top, false);
        (Position, Size, Scale, Alpha) = (new Vector2(0, HeightOverRoom), new Vector2(400, 84), Vector2.UnitY, 0);
        Children =
        [
            // It may lie over icons, which would shine through glass.
            new Plate { Anchor = Anchor.Fill },
            m_Busy = new Image { Anchor = Anchor.Left, X = SideMargin + 17, Size = new Vector2(34), Icon = Icons.Wheel, Color = Palette.Orange },
            InfoText = new Label { Anchor = Anchor.Fill, Weight = FontWeight.SemiBold },
        ];
    }

    public Label InfoText { get; }

    /// <summary>Moves up between the badge and the balances, where it covers nothing that is to be chosen.</summary>
    public bool IsInTopBar
    {
        set => Y = value ? HeightInTopBar : HeightOverRoom;
    }

    public void OpenPanel(string text, bool autoHide)
    {
        InfoText.Text = text;
        m_Busy.Shown = !autoHide;
        var left = autoHide ? SideMargin : SideMargin + SignWidth;
        Size = Size with { X = InfoText.TextExtent.X + left + SideMargin };
        InfoText.Margin = new Edges(left, 0, SideMargin, 0);
        Tweening.Kill(m_Busy);
        if (!autoHide) m_Busy.TurnTo(new Vector3(0, 0, m_Busy.Rotation.Z - 360), SecondsPerTurn).Loop();
        Shown = true;
        Fade(1, 0).OnCompleted(() =>
        {
            if (autoHide) HidePanel(ShownSeconds);
        });
    }

    public void HidePanel(float delay) => Fade(0, delay).OnCompleted(() => Shown = false);

    private Sequence Fade(float end, float delay)
    {
        m_InfoSequence?.Kill();
        return m_InfoSequence = new Sequence().AppendInterval(delay)
            .Append(this.FadeTo(end, FadeSeconds)).Join(this.ScaleTo(new Vector2(end, 1), FadeSeconds));
    }
}
