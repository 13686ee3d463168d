using Duneshift.Engine;

namespace Duneshift.Game.Progression;

/// <summary>The metals of an achievement's levels, from bronze on.</summary>
internal static class AchievementLevel
{
    private static readonly Color[] m_Colors = [new(184, 118, 47), new(170, 170, 170), new(222, 180, 35), new(164, 251, 252), new(180, 255, 85)];

    /// <param name="level">How many levels the player has reached.</param>
    /// <param name="none">The color before the first one.</param>
    public static Color ColorOf(int level, Color none) => level <= 0 ? none : m_Colors[Math.Min(level, m_Colors.Length) - 1];
}
