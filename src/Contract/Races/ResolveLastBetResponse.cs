namespace Duneshift.Contract;

internal sealed record ResolveLastBetResponse : Balances
{
    /// <summary>In coins.</summary>
    public int Change { get; init; }

    /// <summary>The new statistics, since leaving a race counts as a defeat. Null from services of an earlier version.</summary>
    public CareerStats? STATS { get; init; }

    public RoomProgressionsModel ROOM_PROGRESS { get; init; } = null!;
}
