/*
 * Holds the rooms in a list whose indexes the methods hand out, so callers have to look them up in
 * this same order. CheckClaimableRoom searches from the front and GetLastUnlockedRoomIndex from
 * the back.
 */
namespace Duneshift.Game.Online;

/// <summary>The bet rooms as the screens show them.</summary>
public sealed class RoomsViewModel
{
    internal List<RoomViewModel> ROOMS { get; } = [];

    public bool EntryFeeActive => ROOMS.Exists(room => room.LoseCO > 0);

    public bool CheckClaimableRoom(out int roomIndex)
    {
        // FindIndex gives -1 when nothing can be claimed, and roomIndex keeps that value when the
        // result is false.
        roomIndex = ROOMS.FindIndex(room => room.IsClaimable());
        return roomIndex >= 0;
    }

    /// <summary>Four sample rooms, for previews of the screens that show them.</summary>
    public static RoomsViewModel GetMockValue()
    {
        var model = new RoomsViewModel();
        Add(["Map1"], [1, 2], coins: 1000, trophies: (20, -6), 40, new() { Trophy = 21, CompleteCount = 2 }, prize: 10_000);
        foreach (var (completed, prize) in new (int, int?)[] { (1, 25_000), (0, null), (0, null) })
            Add(["Map1", "MapUSA"], [3, 4, 5], coins: 2000, trophies: (25, -12), 80, new() { Trophy = 15, CompleteCount = completed }, prize);
        return model;

        // The name uses the count before the room is added, so the samples become Room 1 to Room
        // 4. A null prize leaves TrophyReward null.
        void Add(List<string> maps, List<int> tiers, int coins, (int Win, int Lose) trophies, int needed, RoomProgressModel progress, int? prize) =>
            model.ROOMS.Add(new RoomViewModel(new RoomModel
            {
                Maps = maps, Tiers = tiers, WinCO = coins, LoseCO = coins, WinTrophy = trophies.Win, LoseTrophy = trophies.Lose, TrophyCount = needed,
                TrophyReward = prize is { } reward ? new TrophyRewardModel { CO = reward } : null,
            }, progress) { Name = $"Room {model.ROOMS.Count + 1}" });
    }

    /// <summary>
    /// Falls back to 0 when no room is unlocked, so the room at that index may be locked, or
    /// missing if the list is empty.
    /// </summary>
    public int GetLastUnlockedRoomIndex() => Math.Max(0, ROOMS.FindLastIndex(room => room.TrophySatisfied()));
}
