using Duneshift.Engine;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Progression;

/// <summary>The colors of an achievement's levels, from bronze on.</summary>
internal static class AchievementLevel
{
    private static readonly Color[] m_Colors = [new(184, 118, 47), new(170, 170, 170), new(222, 180, 35), new(164, 251, 252), new(180, 255, 85)];

    private const float StarWidth = 17;

    /// <param name="level">How many levels the player has reached.</param>
    /// <param name="none">The color before the first one.</param>
    public static Color ColorOf(int level, Color none) => level <= 0 ? none : m_Colors[Math.Min(level, m_Colors.Length) - 1];

    /// <summary>Draws a star for each level, bright for reached ones.</summary>
    public static void DrawStars(Painter painter, Vector2 center, int levels, int level, Color color)
    {
        for (var i = 0; i < levels; i++)
        {
            var star = center + new Vector2((i - (levels - 1) / 2f) * StarWidth, 0);
            painter.Icon(Icons.Star, star, StarWidth - 1, i < level ? color : Palette.Steel);
        }
    }
}
