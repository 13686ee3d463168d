namespace Duneshift.Contract;

internal sealed record ClaimBetRoomResponse : Balances
{
    /// <summary>False when the prize that was asked for had been claimed before.</summary>
    public bool Claimed { get; init; }

    public RoomProgressionsModel RoomProgress { get; init; } = null!;
}
