namespace Duneshift.Contract;

internal sealed record ResolveLastBetResponse : Balances
{
    /// <summary>In coins.</summary>
    public int Change { get; init; }

    public RoomProgressionsModel ROOM_PROGRESS { get; init; } = null!;
}
