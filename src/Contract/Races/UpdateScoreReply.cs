namespace Duneshift.Contract;

/// <summary>The rewards of a race. Its coins are split up like on the result screens.</summary>
internal sealed record UpdateScoreReply : Balances
{
    /// <summary>
    /// False while the services wait for the opponent's result. Then the other values aren't valid, and the game must send its
    /// result again.
    /// </summary>
    public bool BetResolved { get; init; } = true;

    /// <summary>Epoch seconds at which the race was settled. A repeated answer comes later.</summary>
    public long Booked { get; init; }

    public int Balance => CO ?? 0;

    public int BalanceChange { get; init; }

    public string VirtualCurrency => Currency.Coins;

    /// <summary>For the result and the stake.</summary>
    public double PlayerBaseCoins { get; init; }

    /// <summary>For overtakes.</summary>
    public double PlayerExtraCoins { get; init; }

    public double Xp { get; init; }

    /// <summary>In the room of the stake. A defeat takes no more than the player has there.</summary>
    public int TrophyChange { get; init; }

    public double OpponentBaseCoins { get; init; }

    public double OpponentExtraCoins { get; init; }

    public double XpOpponent { get; init; }

    /// <summary>1 for a win, 0 for a draw or -1 for a defeat, as decided by the services.</summary>
    public int Win { get; init; }

    public Shortfall Shortfall { get; init; }

    /// <summary>In the whole career.</summary>
    public int TotalXp { get; init; }

    public CareerStats STATS { get; init; } = null!;

    public ChallengeMode ChallengeMode { get; init; } = null!;

    /// <summary>The ladder's reward for the level.</summary>
    public ProcessedTitleDailyReward? ChallengeReward { get; init; }

    public RoomProgressionsModel RoomProgress { get; init; } = null!;
}
