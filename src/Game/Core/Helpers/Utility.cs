using System.Globalization;
using Duneshift.Engine;

namespace Duneshift.Game.Core.Helpers;

/// <summary>Rules and formats that every part of the game must agree on.</summary>
public static partial class Utility
{
    public const int MaxLevel = 999;

    private const float MilesPerKilometre = 0.6213712f;

    /// <summary>The level for an amount of experience.</summary>
    /// <param name="percentage">How much of the level is completed, 0 to 1.</param>
    /// <param name="oldLevelXp">The experience at which the level begins.</param>
    /// <param name="nextLevelXp">The last amount of experience before the next level.</param>
    public static int GetLevel(int givenXp, out double percentage, out int oldLevelXp, out int nextLevelXp)
    {
        (percentage, oldLevelXp, nextLevelXp) = (0, 0, 0);
        var begin = 0.0;
        for (var level = 0; level < MaxLevel; level++)
        {
            var end = LevelEnd(level);
            if (givenXp < end)
            {
                percentage = (givenXp - begin) / (end - begin);
                (oldLevelXp, nextLevelXp) = ((int)Math.Ceiling(begin), (int)Math.Floor(end));
                return level;
            }

            begin = end;
        }

        return MaxLevel;
    }

    public static int GetLevel(int currentXp) => GetLevel(currentXp, out _, out _, out _);

    /// <summary>The experience between the beginnings of two levels.</summary>
    public static int GetXpDifference(int oldLevel, int nextLevel) =>
        (int)(Math.Floor(LevelEnd(nextLevel - 1)) - Math.Ceiling(LevelEnd(oldLevel - 1)));

    public static string RankToString(int rank)
    {
        var suffix = rank <= 0 || rank % 100 is >= 11 and <= 13 ? "th" : (rank % 10) switch
        {
            1 => "st",
            2 => "nd",
            3 => "rd",
            _ => "th",
        };
        return $"{rank}{suffix}";
    }

    /// <summary>Maps a value linearly from one range to another, without clamping.</summary>
    public static float Remap(float value, float from1, float to1, float from2, float to2) =>
        (value - from1) / (to1 - from1) * (to2 - from2) + from2;

    /// <summary>The remainder, never negative.</summary>
    public static int Mod(int x, int m) => (x % m + m) % m;

    public static Vector3 GetPositiveEuler(Vector3 euler) => new(Positive(euler.X), Positive(euler.Y), Positive(euler.Z));

    /// <summary>The index of the nearest point at about the same height, or -1.</summary>
    public static int GetNearestIndexTo(IReadOnlyList<Vector3> points, Vector3 position, float maxDiffY)
    {
        var (nearest, least) = (-1, float.MaxValue);
        for (var i = 0; i < points.Count; i++)
        {
            var distance = Vector3.DistanceSquared(points[i], position);
            if (MathF.Abs(points[i].Y - position.Y) >= maxDiffY || distance >= least) continue;
            (nearest, least) = (i, distance);
        }

        return nearest;
    }

    /// <summary>A hash that is the same on every device, so that both players of a race make the same choice.</summary>
    public static int HashString(string seed)
    {
        var hash = 0;
        foreach (var c in seed) hash = unchecked(hash + c * 17);
        return hash;
    }

    /// <summary>Draws an index by weight; -1 when all weights are 0.</summary>
    public static int GetWeightedRandomIndex(IReadOnlyList<float> weights)
    {
        var total = 0f;
        for (var i = 0; i < weights.Count; i++) total += weights[i];
        var rest = total * Chance.Value;
        for (var i = 0; i < weights.Count; i++)
        {
            if (rest < weights[i]) return i;
            rest -= weights[i];
        }

        return -1;
    }

    /// <summary>
    /// Rounds a measured value for a display. At its top speed a car swings a little, which would make a merely rounded figure
    /// flicker.
    /// </summary>
    /// <param name="value">The measured value.</param>
    /// <param name="shown">The figure that is shown until now. It stays until the value has clearly left it.</param>
    public static long RoundSteadily(float value, long shown) => MathF.Abs(value - shown) < 0.7f ? shown : (long)MathF.Round(value);

    public static float KmphToMph(float speedInKmph) => speedInKmph * MilesPerKilometre;

    public static float ConvertSpeedBasedOnUserPreference(float speedInKmph) =>
        Registry.SpeedUnit == SpeedUnit.Mph ? KmphToMph(speedInKmph) : speedInKmph;

    public static string LocalizeSpeed(float speedInKmh) => Registry.SpeedUnit switch
    {
        SpeedUnit.Mph => $"{Whole(KmphToMph(speedInKmh))} {Localization.Localize("ID_Mph")}",
        SpeedUnit.Km => $"{Whole(speedInKmh)} {Localization.Localize("ID_Kmh")}",
        _ => "",
    };

    private static string Whole(float value) =>
        MathF.Round(value, MidpointRounding.AwayFromZero).ToString("0", CultureInfo.InvariantCulture);

    private static double LevelEnd(int level) => 30 * Math.Pow(level, 2.2);

    private static float Positive(float angle) => angle < 0 ? angle + 360 : angle;
}
