namespace Duneshift.Game.Race.Interface;

/// <summary>Where the coins of an endless race came from; -1 where there were none.</summary>
public readonly record struct EndlessCoins(int OpposingLane, int Overtakes, int Distance)
{
    /// <param name="total">All coins, or -1 before they are known.</param>
    /// <param name="opposingLane">Those of the opposing lane.</param>
    /// <param name="comboScore">The part of the score that overtakes brought.</param>
    /// <param name="score">The whole score.</param>
    public static EndlessCoins Of(int total, int opposingLane, int comboScore, int score)
    {
        var overtakes = score == 0 ? 0 : (int)((double)comboScore / score * total);
        if (overtakes <= 0) overtakes = -1;
        var distance = total - opposingLane - Math.Max(0, overtakes);
        return new EndlessCoins(opposingLane, overtakes, distance > 0 ? distance : -1);
    }
}
