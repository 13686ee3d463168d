namespace Duneshift.Services.Players;

internal static class Levels
{
    private const int Most = 999;

    /// <summary>Level n begins at 30 × (n − 1)^2.2 points of experience.</summary>
    public static int Of(long xp)
    {
        var level = (int)Math.Min(Most, 1 + Math.Pow(xp / 30.0, 1 / 2.2));
        // The root may land a hair beside a whole number.
        while (level < Most && Start(level + 1) <= xp) level++;
        while (level > 1 && Start(level) > xp) level--;
        return level;
    }

    /// <summary>The experience, or the nearest to it within the level.</summary>
    public static int Within(int level, long xp) => (int)Math.Clamp(xp, Math.Ceiling(Start(level)), Math.Ceiling(Start(level + 1)) - 1);

    private static double Start(int level) => 30 * Math.Pow(level - 1, 2.2);
}
