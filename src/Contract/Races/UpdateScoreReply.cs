namespace Duneshift.Contract;

/// <summary>What a race has brought; its coins are counted in as many pieces as the result screens show.</summary>
internal sealed record UpdateScoreReply : Balances
{
    /// <summary>False while the opponent's word is waited for; nothing else counts then, and the result is sent again.</summary>
    public bool BetResolved { get; init; } = true;

    public int Balance => CO ?? 0;

    public int BalanceChange { get; init; }

    public string VirtualCurrency => Currency.Coins;

    /// <summary>For the result and the stake.</summary>
    public double PlayerBaseCoins { get; init; }

    /// <summary>For overtakes.</summary>
    public double PlayerExtraCoins { get; init; }

    public double Xp { get; init; }

    public double OpponentBaseCoins { get; init; }

    public double OpponentExtraCoins { get; init; }

    public double XpOpponent { get; init; }

    /// <summary>1, 0 for a draw or -1: the services decide who has won against somebody else.</summary>
    public int Win { get; init; }

    public Shortfall Shortfall { get; init; }

    /// <summary>In the whole career.</summary>
    public int TotalXp { get; init; }

    public CareerStats STATS { get; init; } = null!;

    public ChallengeMode ChallengeMode { get; init; } = null!;

    /// <summary>What the ladder has given for the level.</summary>
    public ProcessedTitleDailyReward? ChallengeReward { get; init; }

    public RoomProgressionsModel RoomProgress { get; init; } = null!;
}
