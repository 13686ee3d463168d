namespace Duneshift.Game.Backend;

public sealed partial class Leaderboard
{
    /// <summary>A player on a board.</summary>
    public sealed class LeaderboardItem
    {
        /// <summary>From 0; -1 while unknown.</summary>
        public int Position = -1;

        public string ID = "";

        public DriverName Name;

        public string? AvatarUrl;

        /// <summary>What the board ranks by.</summary>
        public int Score;

        public int VehicleId;

        public int RaceCount;

        /// <summary>By the UN's numbers; -1 while unknown.</summary>
        public int Country = -1;

        public int MultiplayerRaceCount;

        public int MultiplayerWinCount;

        public int MultiplayerWinStreak;

        public int MultiplayerWinCountWeekly;

        public int Trophy;

        /// <summary>In tenths.</summary>
        public int Elo;

        public bool IsMyself;

        public int Xp;

        /// <summary>Real time since the start, in seconds.</summary>
        public float FetchTime;
    }
}
