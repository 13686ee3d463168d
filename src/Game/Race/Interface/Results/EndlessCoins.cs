namespace Duneshift.Game.Race.Interface;

/// <summary>Where the coins of an endless race came from: its points shared them out. -1 stands for none.</summary>
public readonly record struct EndlessCoins(int OpposingLane, int Overtakes, int Distance)
{
    /// <param name="total">All coins that were paid, or -1 before they are known.</param>
    /// <param name="lanePoints">The part of the score that the opposing lane brought.</param>
    /// <param name="comboPoints">The part that overtakes brought.</param>
    /// <param name="score">The whole score.</param>
    public static EndlessCoins Of(int total, int lanePoints, int comboPoints, int score)
    {
        if (total <= 0) return new EndlessCoins(-1, -1, -1);
        // Points may still be on their way to the score when the race ends.
        var points = Math.Max(1, Math.Max(score, lanePoints + comboPoints));
        var lane = (int)((long)total * lanePoints / points);
        var overtakes = (int)((long)total * comboPoints / points);
        return new EndlessCoins(OrNone(lane), OrNone(overtakes), OrNone(total - lane - overtakes));
    }

    private static int OrNone(int coins) => coins > 0 ? coins : -1;
}
