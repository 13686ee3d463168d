namespace Duneshift.Contract;

internal sealed record ClaimBetRoomResponse : Balances
{
    /// <summary>False if the requested prize was already claimed.</summary>
    public bool Claimed { get; init; }

    public RoomProgressionsModel RoomProgress { get; init; } = null!;
}
