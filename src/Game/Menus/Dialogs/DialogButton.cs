using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Menus;

/// <summary>A button of a dialog. The one that continues is slanted and orange.</summary>
public sealed class DialogButton : Pressable, IHasText
{
    private const float FocusGap = 6;

    private static readonly Fill m_Main = new(new Color(217, 66, 6), new Color(198, 55, 2));

    public DialogButton() => Size = new Vector2(214, 76);

    public string Text { get; set => Change(ref field, value); } = "";

    public Color Color { get; set => Change(ref field, value); } = Color.White;

    public bool IsMain { get; init; }

    /// <summary>A question marks the answer that does no harm.</summary>
    public override bool IsExpected => true;

    /// <summary>Room for the frame that marks the focus.</summary>
    protected override float Overhang => FocusGap + 2;

    protected override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        if (IsMain) painter.Leaning(painter.Area, m_Main);
        else painter.Box(painter.Area, Palette.Chalk.WithAlpha(0.13f));
        if (Hover > 0 && IsMain) painter.Leaning(painter.Area, Palette.Chalk.WithAlpha(0.12f * Hover));
        else if (Hover > 0) painter.Box(painter.Area, Palette.Chalk.WithAlpha(0.09f * Hover));
        if (IsFocused) painter.Frame(painter.Area.Inset(-FocusGap), Palette.Chalk, 3, Measure.Radius + FocusGap);
        painter.Caption(painter.Area.Inset(new Edges(28, 0)), Text, TextSize.Balance, FontWeight.ExtraBold, Color, leans: IsMain);
        painter.EndTransform();
    }
}
