using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Online;
using Duneshift.Game.Race;

namespace Duneshift.Game.Progression;

/// <summary>Passes all events that a mission may count to the current levels.</summary>
internal sealed class MissionEvents(MissionManager manager)
{
    /// <summary>The most seconds of progress that are lost if the program is killed.</summary>
    private const float SecondsBetweenKeeping = 5;

    private double m_LastKept;

    /// <summary>Subscribes to events for the whole run of the game.</summary>
    public void Listen()
    {
        OnlineServicePF.FriendsUpdated += OnFriendAdded;
        OnlineServicePF.FriendAccepted += OnlineServicePF.RefreshFriends;
        OnlineServicePF.RequestAcceptedByFriend += OnlineServicePF.RefreshFriends;
        OnlineServicePF.SentGiftsUpdated += () => Tell(level => level.OnSentGiftCountUpdated());
        OnlineServicePF.CareerSpentCoinsUpdated += amount => Tell(level => level.OnCurrencySpent(Currency.Coins, amount));
        OnlineServicePF.CareerSpentDiamondsUpdated += amount => Tell(level => level.OnCurrencySpent(Currency.Diamonds, amount));
        OnlineServicePF.InventoryUpdated += () => Tell(level => level.OnInventoryUpdated());
        SettingsManager.Instance.OnSteeringModeChanged += () =>
        {
            var mode = SettingsManager.Instance.SteeringMode;
            Tell(level => level.OnSteeringModeChanged(mode));
        };
        OnlineServicePF.RewardedAdWatchFinished += () =>
            Tell(level => level.OnRewardedAdWatch(OnlineServicePF.RewardedAdCount), OnlineServicePF.RewardedAdBooked);
        OnlineServicePF.VehiclePainted += () => Tell(level => level.OnVehiclePainted());
        OnlineServicePF.VehicleSkinned += () => Tell(level => level.OnVehicleSkinned());
        OnlineServicePF.VehicleUpgraded += () => Tell(level => level.OnVehicleUpgraded());
        OnlineServicePF.UserXpUpdated += () => Tell(level => level.OnUserXpUpdated());
        OnlineServicePF.UpdateScoreFinished += OnGameEnd;
        MultiplayerManager.ChatSentEvent += chat => Tell(level => level.OnChatSent(chat));
        GarageManager.OnUpdate += manager.Look;
    }

    /// <summary>Subscribes to the events of a race.</summary>
    public void Listen(GameManager race)
    {
        var hasStarted = false;
        race.GameStateChanged += () =>
        {
            // The end of a pause isn't another start.
            if (hasStarted || race.RaceState != EnRaceState.Running) return;
            hasStarted = true;
            TellInRace(static level => level.OnGameStart());
        };
        race.OverTook += _ => TellInRace(static level => level.OnOvertake());
        race.ComboFinished += () => TellInRace(static level => level.OnOvertakeComboEnd());
        race.GameUpdated += OnGameUpdate;
        race.PreFinish += () =>
        {
            // The last points come with the finish, when no time passes any more, and perhaps no next frame.
            TellInRace(static level => level.OnGameUpdate(0));
            manager.KeepProgress();
        };
        race.PlayerCrashed += () => TellInRace(static level => level.OnUserCrashed());
        race.OpposingLaneEntered += () => TellInRace(static level => level.OnOpposingLaneEntered());
        race.OpposingLaneLeft += () => TellInRace(static level => level.OnOpposingLaneLeft());
    }

    public void OnMissionsLoaded()
    {
        Tell(static level => level.OnMissionLoaded());
        if (GameManager.Instance is { RaceState: EnRaceState.Running or EnRaceState.Paused }) TellInRace(static level => level.OnGameStart());
    }

    /// <summary>Checks the list of friends, which changes whoever accepted the request.</summary>
    private void OnFriendAdded()
    {
        if (OnlineServicePF.FriendCount > 0) Tell(static level => level.OnFriendAdded());
    }

    private void OnGameUpdate()
    {
        TellInRace(static level => level.OnGameUpdate(Clock.Delta));
        if (Clock.Real - m_LastKept < SecondsBetweenKeeping) return;
        m_LastKept = Clock.Real;
        manager.KeepProgress();
    }

    private void OnGameEnd(UpdateScoreResult result)
    {
        if (result.IsCalledOff) return;
        if (result.Kind == RaceKind.TestDrive)
        {
            Tell(static level => level.OnTestDriveFinished(), result.Booked);
        }
        else if (result.Kind.IsAmongFriends())
        {
            // Count it now, because the player may quit on the result screen.
            Tell(static level => level.OnFriendRaceFinished(), result.Booked);
        }
        else
        {
            var mode = MissionManager.GetGameModeForMissions(result.Kind);
            Tell(level => level.OnGameEnd(result.Winner, mode), result.Booked);
        }
    }

    /// <summary>Must not allocate: it runs fifty times a second during a race.</summary>
    private void TellInRace(Action<MissionLevel> hook)
    {
        if (!MissionManager.MissionsAreNotTracked()) manager.ForEachActiveMission(hook);
    }

    private void Tell(Action<MissionLevel> hook, long booked = long.MaxValue)
    {
        manager.ForEachActiveMission(hook, booked);
        manager.FlushMissionProgressions();
        manager.TellBars();
    }
}
