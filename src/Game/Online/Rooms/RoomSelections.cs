using Duneshift.Game.Backend;

namespace Duneshift.Game.Online;

/// <summary>Which bet room opens first: the one chosen last with a car of the same tier.</summary>
public static class RoomSelections
{
    public static void SetRoomIndexForTier(this RoomSelectionModel selections, int tier, int roomIndex)
    {
        if (OnlineServicePF.Rooms.ROOMS.ElementAtOrDefault(roomIndex)?.Tiers.Contains(tier) == true) selections.TierRooms[tier] = roomIndex;
    }

    public static void SetRoomIndexForCar(this RoomSelectionModel selections, string car, int roomIndex) =>
        selections.SetRoomIndexForTier(OnlineServicePF.GetVehicleTier(car), roomIndex);

    /// <summary>The first one that lets such cars in, until the player chooses.</summary>
    public static int GetRoomIndexForTier(this RoomSelectionModel selections, int tier) =>
        selections.TierRooms.TryGetValue(tier, out var room)
            ? room
            : Math.Max(0, OnlineServicePF.Rooms.ROOMS.FindIndex(each => each.Tiers.Contains(tier)));

    public static int GetRoomIndexForCar(this RoomSelectionModel selections, string car) =>
        selections.GetRoomIndexForTier(OnlineServicePF.GetVehicleTier(car));
}
