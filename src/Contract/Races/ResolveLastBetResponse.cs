namespace Duneshift.Contract;

internal sealed record ResolveLastBetResponse : Balances
{
    /// <summary>In coins.</summary>
    public int Change { get; init; }

    /// <summary>Whoever leaves a race has lost it. Services of an earlier version don't tell them.</summary>
    public CareerStats? STATS { get; init; }

    public RoomProgressionsModel ROOM_PROGRESS { get; init; } = null!;
}
