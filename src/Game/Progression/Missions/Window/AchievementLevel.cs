using Duneshift.Engine;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Progression;

/// <summary>The colors of an achievement's levels, from bronze on.</summary>
internal static class AchievementLevel
{
    private static readonly Color[] m_Colors = [new(184, 118, 47), new(170, 170, 170), new(222, 180, 35), new(164, 251, 252), new(180, 255, 85)];

    private const float StepSize = 12;
    private const float StepWidth = 18;

    /// <param name="level">How many levels the player has reached.</param>
    /// <param name="none">The color before the first one.</param>
    public static Color ColorOf(int level, Color none) => level <= 0 ? none : m_Colors[Math.Min(level, m_Colors.Length) - 1];

    /// <summary>Draws a mark for each level, bright for reached ones.</summary>
    public static void DrawSteps(Painter painter, Vector2 center, int levels, int level, Color color)
    {
        for (var i = 0; i < levels; i++)
        {
            var step = center + new Vector2((i - (levels - 1) / 2f) * StepWidth, 0);
            painter.Box(Area.Around(step, StepSize, StepSize), i < level ? color : Palette.Steel.WithAlpha(0.6f), 3);
        }
    }
}
