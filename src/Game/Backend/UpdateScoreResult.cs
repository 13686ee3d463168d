namespace Duneshift.Game.Backend;

/// <summary>What the services made of a race's result.</summary>
public sealed class UpdateScoreResult
{
    public int balance;

    public int balanceChange;

    public int playerBaseCoins;

    public int playerExtraCoins;

    public int opponentBaseCoins;

    public int opponentExtraCoins;

    public int xp;

    public int opponentXp;

    public int newChallengeLevel = -1;

    /// <summary>What the won level of the ladder has paid beside the race itself.</summary>
    internal ProcessedTitleDailyReward? LevelReward { get; set; }

    public int TrophyChange { get; set; }

    public EnWinner Winner { get; set; }

    internal RaceKind Kind { get; set; }

    /// <summary>One of the two was gone before the start: it counts as no race.</summary>
    public bool IsCalledOff { get; set; }

    /// <summary>The road on which it was run.</summary>
    public string MapName { get; set; } = "";

    public int CrashCount { get; set; }

    /// <summary>Epoch seconds at which the services settled it, perhaps long before their answer came through.</summary>
    public long Booked { get; set; }

    internal Shortfall Shortfall { get; set; }
}
