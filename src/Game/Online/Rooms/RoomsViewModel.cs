namespace Duneshift.Game.Online;

/// <summary>The bet rooms as the screens show them.</summary>
public sealed class RoomsViewModel
{
    internal List<RoomViewModel> ROOMS { get; } = [];

    public bool EntryFeeActive => ROOMS.Exists(room => room.LoseCO > 0);

    public bool CheckClaimableRoom(out int roomIndex)
    {
        roomIndex = ROOMS.FindIndex(room => room.IsClaimable());
        return roomIndex >= 0;
    }

    public int GetLastUnlockedRoomIndex() => Math.Max(0, ROOMS.FindLastIndex(room => room.TrophySatisfied()));
}
