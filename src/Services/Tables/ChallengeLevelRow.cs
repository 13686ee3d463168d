namespace Duneshift.Services.Tables;

/// <summary>What a challenge asks for: to get so far, or to overtake so often.</summary>
internal sealed record ChallengeLevelRow(string? Goal, int RequiredOvertakes, int FinishLine = ChallengeLevelRow.UsualFinishLine)
{
    /// <summary>The game's levels end here too when they name no line.</summary>
    private const int UsualFinishLine = 1000;

    /// <summary>The car sums up its way in small steps, which may end some metres off the line.</summary>
    private const double Tolerance = 0.99;

    public bool IsReached(int metres, int overtakes) =>
        Goal == "DoOvertakes" ? overtakes >= RequiredOvertakes : metres >= FinishLine * Tolerance;
}
