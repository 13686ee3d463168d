/*
 * Draws an achievement's picture above a centered row of stars, both tinted by the reached level.
 * The owner sets the picture, the level and the number of levels in any order, as they are
 * combined only when drawing.
 */
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Progression;

/// <summary>An achievement's picture with a star for each of its levels, in the color of the reached level.</summary>
public sealed class AchievementSign : Element
{
    private const float PictureSize = 68;

    private static readonly Color m_None = new(98, 98, 99);

    public AchievementSign() => Size = new Vector2(85, 100);

    public Texture? Picture { get; set => Change(ref field, value); }

    public int Level { get; set => Change(ref field, value); }

    public int MostLevels { get; set => Change(ref field, value); }

    protected override void OnDraw(Painter painter)
    {
        var middle = painter.Area.Center.X;
        var color = AchievementLevel.ColorOf(Level, m_None);
        if (Picture != null) painter.Picture(Picture, new Area(middle - PictureSize / 2, 0, PictureSize, PictureSize), color, keepsAspect: true, isCast: true);
        // The stars are centered at 68 + 23 = 91, which keeps their size of 16 within the height
        // of 100.
        AchievementLevel.DrawStars(painter, new Vector2(middle, PictureSize + 23), MostLevels, Level, color);
    }
}
