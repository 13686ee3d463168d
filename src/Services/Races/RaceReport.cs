namespace Duneshift.Services.Races;

/// <summary>What a client says about a race that it ran.</summary>
internal sealed record RaceReport(int StartTime, int Score, int VehicleIndex, int Distance, int Win, int OpponentScore, int CrashCount,
    int OpposingLaneSeconds, int MaxSpeedKmh, int Overtakes, int Td, int Mg, int Ticket, int SpMode, int OpponentType,
    string? OpponentId)
{
    private const int m_Challenge = 1;
    private const int m_Tutorial = 2;

    public RaceKind Kind =>
        OpponentScore >= 0 ? RaceKind.Online
        : Td == 1 ? RaceKind.TestDrive
        : SpMode == m_Tutorial ? RaceKind.Tutorial
        : SpMode == m_Challenge ? RaceKind.Challenge
        : RaceKind.Endless;
}
