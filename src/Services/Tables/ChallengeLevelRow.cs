namespace Duneshift.Services.Tables;

/// <summary>What a challenge asks for: to get so far, or to overtake so often; the other one is 0.</summary>
internal sealed record ChallengeLevelRow(int FinishLine, int RequiredOvertakes);
