namespace Duneshift.Contract;

/// <summary>The names of the statistics by which boards rank players and profiles describe them.</summary>
internal static class PublicStatistic
{
    public const string Xp = "xp";
    public const string Country = "country";
    public const string VehicleIndex = "vehicleIndex";
    public const string Trophy = "trophy";
    public const string Elo = "elo";
    public const string RaceCount = "raceCount";
    public const string Distance = "distance";
    public const string MultiplayerRaceCount = "multiplayerRaceCount";
    public const string MultiplayerWinCount = "multiplayerWinCount";
    public const string WinStreak = "winStreak";
    public const string MultiWinCountWeekly = "multiWinCountWeekly";
    public const string Winnings = "winnings";
    public const string WinningsWeekly = "winningsWeekly";
    public const string Score = "score";

    /// <summary>Tells friends the <see cref="Score"/>.</summary>
    public const string BestScore = "bestScore";
}
