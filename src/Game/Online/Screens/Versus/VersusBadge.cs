using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Online.Screens;

/// <summary>One against the other.</summary>
public sealed class VersusBadge : Element
{
    private const float LetterSize = 152;

    public VersusBadge() => Size = new Vector2(280, 170);

    protected override float Overhang => 40;

    protected override void OnDraw(Painter painter)
    {
        var (middle, format) = (painter.Area.Center, new TextFormat(LetterSize, FontWeight.ExtraBold, Leans: true));
        var (left, right) = (Texts.Lay("V", format), Texts.Lay("S", format));
        painter.Text(left, new Vector2(middle.X - 26 - left.Width, middle.Y - left.Height / 2), Palette.Chalk, outline: 3);
        painter.Text(right, new Vector2(middle.X + 22, middle.Y - right.Height / 2), Palette.Chalk, outline: 3);
        painter.Leaning(Area.Around(middle, 50, 132), Palette.Orange, 2);
    }
}
