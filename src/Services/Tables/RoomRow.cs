namespace Duneshift.Services.Tables;

/// <summary>A bet room as far as the services settle its races.</summary>
internal sealed record RoomRow(int RaceDistance, int WinCO, int LoseCO, int WinTrophy, int LoseTrophy, int TrophyCount,
    RoomRow.Prize? TrophyReward, int RequiredTrophy, int WinRequiredForKeyReward, RoomRow.Prize? KeyReward)
{
    internal sealed record Prize(int CO, int DI);
}
