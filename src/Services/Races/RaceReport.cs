namespace Duneshift.Services.Races;

/// <summary>What a client says about a race that it ran.</summary>
internal sealed record RaceReport(long StartTime, int Score, int VehicleIndex, int Distance, int Win, int OpponentScore, int CrashCount,
    int OpposingLaneSeconds, int MaxSpeedKmh, int Overtakes, int Td, int Mg, int Ticket, int SpMode, string? OpponentId)
{
    private const int ChallengeMode = 1;
    private const int TutorialMode = 2;

    public RaceKind Kind =>
        OpponentScore >= 0 ? RaceKind.Duel
        : Td == 1 ? RaceKind.TestDrive
        : SpMode == TutorialMode ? RaceKind.Tutorial
        : SpMode == ChallengeMode ? RaceKind.Challenge
        : RaceKind.Endless;

    /// <summary>One of the two was gone before the start.</summary>
    public bool IsCalledOff => Kind.IsDuel() && Win == 0 && Distance == 0;
}
