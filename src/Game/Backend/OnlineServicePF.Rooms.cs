using Duneshift.Engine.Scenes;
using Duneshift.Game.Online.Bots;
using Duneshift.Game.Online;

namespace Duneshift.Game.Backend;

/// <summary>Races for a stake.</summary>
public static partial class OnlineServicePF
{
    /// <summary>The bet rooms, identified by their index in the list.</summary>
    public static RoomsModel Rooms { get; set; } = new();

    /// <summary>The last stake that is being settled without a result; none once another race has begun.</summary>
    private static object? m_Settlement;

    /// <summary>The player's trophies and wins, room by room.</summary>
    internal static RoomProgressionsModel? RoomProgress { get; set; }

    /// <summary>
    /// Whether the player's race for a stake has begun on this device, and isn't settled yet. Another account that is opened in between
    /// doesn't change it.
    /// </summary>
    private static bool HasOpenStake
    {
        get => Registry.OpenStakes.Contains(PlayFabId);
        set
        {
            if (value != HasOpenStake) Registry.OpenStakes = value ? [.. Registry.OpenStakes, PlayFabId] : [.. Registry.OpenStakes.Except([PlayFabId])];
        }
    }

    /// <summary>Settles the bet of a race that was left: the stake is lost.</summary>
    /// <param name="isBeforeStart">Whether the race hadn't started, so that the stake is returned.</param>
    public static void ResolveLastBet(bool isBeforeStart = false) => SettleStake(isBeforeStart, null);

    /// <summary>
    /// If the game ended during a race, its stake is lost, and the player is told. A race with an unsent result is settled by that
    /// result instead.
    /// </summary>
    private static void SettleAbandonedStake()
    {
        if (HasOpenStake) WaitForValue(() => !UnsentResults.AreWaiting, () =>
        {
            if (HasOpenStake && m_RunningRace == null) SettleStake(isBeforeStart: false, coins => StakeLost?.Invoke(coins));
        });
    }

    /// <param name="isBeforeStart">Whether the stake is returned.</param>
    /// <param name="lost">Called with the lost coins, if any.</param>
    private static void SettleStake(bool isBeforeStart, Action<int>? lost)
    {
        m_RunningRace = null;
        var settlement = m_Settlement = new object();
        // The start of another race settles it too, and by then there may be a new stake.
        if (IsLoggedIn()) SendWhile(() => m_Settlement == settlement, new ResolveLastBetRequest(isBeforeStart), reply =>
        {
            if (m_Settlement == settlement) HasOpenStake = false;
            RoomProgress = reply.ROOM_PROGRESS;
            if (reply.STATS is { } career) ParseStats(career);
            TriggerInventoryUpdated();
            if (reply.Change < 0) lost?.Invoke(-reply.Change);
        });
    }

    /// <summary>Claims a room's prize; exactly one of the two callbacks follows.</summary>
    public static void ClaimBetRoom(int roomId, Action callback, Action callIfFailed) =>
        SendOnce(new ClaimBetRoomRequest(roomId, RoomProgress?.ROOMS.ElementAtOrDefault(roomId)?.CompleteCount), reply =>
        {
            RoomProgress = reply.RoomProgress;
            if (RaceContext.Player.Exists()) TriggerInventoryUpdated();
            if (reply.Claimed) callback();
            else callIfFailed();
        }, _ => callIfFailed());

    /// <summary>The rooms as the screens show them.</summary>
    public static RoomsViewModel GetRoomsViewModel()
    {
        var model = new RoomsViewModel();
        for (var i = 0; i < Rooms.ROOMS.Count; i++)
        {
            var progress = RoomProgress?.ROOMS.ElementAtOrDefault(i) ?? new RoomProgressModel { Wins = 0 };
            model.ROOMS.Add(new RoomViewModel(Rooms.ROOMS[i], progress)
            {
                Name = Localization.Localize("ID_Room_" + i),
                RankName = Localization.Localize("ID_RoomRank_" + i),
            });
        }

        return model;
    }

    /// <summary>Asks for a bot to race against.</summary>
    /// <param name="forceB">Whether it must be a bot; otherwise the services may prefer a real opponent.</param>
    /// <param name="friend">The services' own player that it should be.</param>
    public static void GetOpponentData(string myVehicleId, bool bet, int betRoomId, bool forceB, string? friend,
        Action<OpponentData>? onSuccess, Action? onError)
    {
        var wish = new GetOpponentDataRequest(myVehicleId, bet, betRoomId, forceB, friend);
        BackendClient.Send(wish, reply => onSuccess?.Invoke(OpponentData.Of(reply)), error =>
        {
            LogFailure("error while getting bot opponent data", error);
            onError?.Invoke();
        });
    }

    public static void GetOpponentData(string myVehicleId, Action<OpponentData>? onSuccess, Action? onError) =>
        GetOpponentData(myVehicleId, false, 0, false, null, onSuccess, onError);
}
