using Duneshift.Engine;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Online.Connections;
using Duneshift.Game.Online;
using Duneshift.Game.Race;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Garage;

/// <summary>Finds an opponent and loads the race with them.</summary>
/// <param name="load">Loads the race once both are ready for it.</param>
internal sealed class MatchLaunch(IngarageUI ui, Action load)
{
    private const int UsualFallbackSeconds = 20;

    private MatchmakingProvider m_Provider = MatchmakingProvider.playfab;
    private DelayedCall? m_Load;

    /// <summary>Players who search by the same name are matched.</summary>
    private static string RoomName => MultiplayerManager.DebugRoomName is { Length: > 0 } debug ? debug
        : MultiplayerManager.IsBetSystemActive ? MultiplayerManager.GenerateRoomName(MultiplayerManager.SelectedRoom) : "";

    public void Listen()
    {
        MultiplayerManager.RoomConnectedEvent += OnRoomConnected;
        MultiplayerManager.ParticipantDisconnectedEvent += OnParticipantDisconnected;
        MultiplayerManager.LeftRoomEvent += StopCountdown;
    }

    public void StopListening()
    {
        MultiplayerManager.RoomConnectedEvent -= OnRoomConnected;
        MultiplayerManager.ParticipantDisconnectedEvent -= OnParticipantDisconnected;
        MultiplayerManager.LeftRoomEvent -= StopCountdown;
    }

    /// <summary>Searches for any opponent. Friends meet by a room's name instead.</summary>
    public void Search()
    {
        switch (GameManager.MultiplayerConnection)
        {
            case MultiplayerConnectionType.Default:
                m_Provider = MatchmakingProvider.bot_tutorial;
                // Reports need it even if no opponent is searched for.
                MultiplayerManager.LastMatchmakingRoomName = RoomName;
                MultiplayerManager.FindBotOrInvoke(force: false, SearchPerson);
                break;
            case MultiplayerConnectionType.Photon:
                MultiplayerManager.FindGame1v1();
                break;
            case MultiplayerConnectionType.Echo:
                MultiplayerManager.FindEchoGame1v1();
                break;
            case MultiplayerConnectionType.Fake:
                TakeBot();
                break;
        }
    }

    /// <summary>Called when the player has left the loading screen.</summary>
    /// <param name="seconds">How long it was open.</param>
    public void Cancel(double seconds)
    {
        m_Load?.Cancel();
        Analytics.Instance.SendMatchFindCanceled(seconds, "none", $"{m_Provider}");
        MultiplayerManager.Disconnect();
    }

    /// <summary>Chooses the road. Both sides calculate it from the same values, so they agree without a message.</summary>
    public static string DecideOnMapMultiplayer(string myId, string opponentId, List<string> myAvailableMaps,
        List<string> opponentAvailableMaps, int roomId)
    {
        var maps = OnlineServicePF.Rooms.ROOMS.ElementAtOrDefault(roomId)?.Maps ?? [];
        var common = maps.Intersect(myAvailableMaps).Intersect(opponentAvailableMaps).Order(StringComparer.Ordinal).ToList();
        if (common.Count > 0) return common[(int)((uint)Utility.HashString(myId + opponentId) % common.Count)];
        Log.Error("No maps in common among room maps and both players available maps");
        return MapRepository.DefaultMap;
    }

    private static void FetchContent(string map, List<string> cars)
    {
        MapRepository.Instance.UnloadMaps(map);
        MapRepository.Instance.Download(map, loadToMemory: true);
        VehicleRepository.Instance.UnloadVehicles(cars);
        foreach (var car in cars) VehicleRepository.Instance.DownloadVehicle(car);
    }

    private void SearchPerson()
    {
        m_Provider = MultiplayerManager.IsBetSystemActive ? MatchmakingProvider.playfab : MatchmakingProvider.photon;
        Log.Info($"Matchmaking search: {m_Provider}");
        if (!MultiplayerManager.IsBetSystemActive)
        {
            MultiplayerManager.FindGame1v1();
            return;
        }

        var room = MultiplayerManager.SelectedRoom;
        var seconds = MultiplayerManager.OverrideBotFallbackSeconds is > 0 and var set
            ? set
            : OnlineServicePF.Rooms.ROOMS.ElementAtOrDefault(room)?.SecondsUntilFallback ?? UsualFallbackSeconds;
        var strength = (int)((GarageManager.Instance?.CurrentCar?.GetOverallScore(-1) ?? 0) * 100);
        MultiplayerManager.FindGame1v1PlayfabMatchmaking(strength, OnlineServicePF.MyElo, RoomName, seconds, TakeBot);
    }

    private void TakeBot()
    {
        m_Provider = MatchmakingProvider.bot_fallback;
        MultiplayerManager.FindBot(force: true, null);
    }

    private void OnRoomConnected(bool success)
    {
        if (!success || MultiplayerManager.User is not { } user || MultiplayerManager.Opponent is not { } opponent) return;
        // The player is about to race and can't accept anything else.
        ui.NotifPanel.Dismiss();
        ReportMatch();
        FriendRaces.ReportEntering();
        if (!MultiplayerManager.IamLeader)
        {
            // Both race in the leader's season and light.
            GameManager.GetEnvironmentFromCode(opponent.Environment, out var season, out var dayStatus);
            (GameManager.Season, GameManager.DayStatus) = (season, dayStatus);
            GameManager.UpdateEnvironmentByRoom();
        }

        // Players without a stake were matched by this map, so it is already chosen.
        if (MultiplayerManager.IsBetSystemActive || RaceContext.Kind != RaceKind.Duel)
            GameManager.MapName = DecideOnMapMultiplayer(user.Id, opponent.Id, user.Maps, opponent.Maps, MultiplayerManager.SelectedRoom);
        var theirCar = opponent.CustomData?.VehicleData.Name ?? VehicleRepository.PlaceholderCar;
        FetchContent(GameManager.MapName, [MultiplayerManager.UserCar, theirCar]);
        m_Load = Timers.After(Config.Instance.GetMatchLoadDelaySeconds(), LoadOrSearchOn, ui);
    }

    private void OnParticipantDisconnected(MultiplayerParticipant? participant) => StopCountdown();

    /// <summary>Nobody should wait for the start of a race that won't come.</summary>
    private void StopCountdown()
    {
        if (m_Load is not { Pending: true }) return;
        m_Load.Cancel();
        LoadOrSearchOn();
    }

    /// <summary>
    /// Loads the race, or goes on searching if the opponent or the connection is gone. A friend isn't replaced by a stranger.
    /// </summary>
    private void LoadOrSearchOn()
    {
        if (MultiplayerManager.IsPlayerConnected && MultiplayerManager.IsOpponentConnected) load();
        else if (RaceContext.Kind == RaceKind.Duel) Search();
        else
        {
            var reason = MultiplayerManager.IsPlayerConnected ? "ID_OpponentLeftRace" : "ID_YourLineBroke";
            ui.Screens.GoBackFrom(GarageScreen.Loading);
            ui.ShowMessage(Localization.Localize("ID_Online1on1"), Localization.Localize(reason));
        }
    }

    private void ReportMatch()
    {
        var isByTicket = m_Provider is MatchmakingProvider.playfab or MatchmakingProvider.bot_fallback;
        var began = isByTicket ? Matchmaker.SearchRequestTime : MultiplayerManager.ConnectRequestTime;
        Log.Info($"Matchmaking completed. Method is {(int)m_Provider}");
        Analytics.Instance.SendMatchStart(Clock.Real - began, "none", $"{m_Provider}");
    }
}
