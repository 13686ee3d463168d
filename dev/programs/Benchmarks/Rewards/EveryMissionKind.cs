using System.Text.Json.Nodes;
using Duneshift.Benchmarks.Services;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Customization;
using Duneshift.Game.Online;
using Duneshift.Game.Progression;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.Store;
using Duneshift.Game.Vehicles;

namespace Duneshift.Benchmarks.Rewards;

/// <summary>Completes a mission of every kind by playing, and claims its reward from the services.</summary>
internal sealed class EveryMissionKind
{
    private const OnlineServicePF.BuyItemPaymentType Money = OnlineServicePF.BuyItemPaymentType.Currency;
    private const int MostRaces = 20;
    private const int SecondsOfDriving = 60;

    private RunningServices m_Services = null!;

    private static List<Mission> Missions => MissionManager.Instance.GetMissions();

    public void Run(Report report)
    {
        using var tables = new SmallMissions();
        using (m_Services = new RunningServices(tables.Folder))
        {
            m_Services.LogIn();
            MissionManager.Instance.Pull();
            RaceScene.Register();
            Wait(1);
            report.Title("Missions");
            DriveThroughTraffic();
            DriveAgainstTraffic();
            TryCar();
            RunChallenges();
            RunDuels();
            MeetFriend("a friend of the player");
            MeetFriend("another friend of the player");
            SpendFuel();
            WatchVideos();
            Spend();
            var refused = Collect();
            var done = Missions.FindAll(mission => mission.IsCompleted).ConvertAll(mission => mission.LevelType);
            report.Figure("kinds finished once by doing what they ask for", done.Distinct().Count(), goal: MissionKinds.All.Count, atLeast: true);
            report.Figure("finished ones that the services didn't pay", refused, goal: 0);
            foreach (var kind in MissionKinds.All.Except(done)) Console.WriteLine("not finished: " + kind.Name);
        }
    }

    private static bool AreDone(params ReadOnlySpan<string> kinds)
    {
        foreach (var kind in kinds)
            if (!Missions.Exists(mission => mission.MissionType == kind && mission.CanCompleteLevel)) return false;
        return true;
    }

    private void Wait(float seconds) => m_Services.Host.Step((int)(seconds * 60));

    /// <summary>Repeats races until a condition is true.</summary>
    private void Race(Func<bool> isDone, Action<GameCar> drive, int mostRaces = MostRaces)
    {
        for (var races = 0; races < mostRaces && !isDone(); races++)
        {
            SceneLoader.Load(GameManager.RaceSceneName);
            m_Services.Host.StepUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running, UserCar: not null });
            // The interface would pause the race for an offer after a crash.
            IngameUI.Instance!.Destroy();
            var race = GameManager.Instance!;
            for (var frame = 0; frame < SecondsOfDriving * 60 && race is { CrashCount: 0, RaceState: EnRaceState.Running } && !isDone(); frame++)
            {
                drive(race.UserCar!);
                m_Services.Host.Step();
            }

            race.FinishGame();
            m_Services.Host.StepUntil(() => race.ResultArrived);
            Wait(1);
        }
    }

    private static void Follow(GameCar car)
    {
        const string name = "Careful driver";
        if (Scene.Current.Find(name) == null) Scene.Current.Add(name).Add<CarefulDriver>().UsesNitro = true;
    }

    private void DriveThroughTraffic() => Race(
        () => AreDone(
            nameof(TakeoverMission), nameof(TakeoverComboMission), nameof(TotalOvertakesMission), nameof(ReachScoreMission), nameof(UseHornMission),
            nameof(ReachTotalScoreEndlessMission), nameof(MaintainSpeedForDurationMission), nameof(UseNitroMission), nameof(PlayRaceMission)),
        car =>
        {
            Follow(car);
            if (Clock.Frame % 60 == 0) car.Horn();
        });

    /// <summary>Removes the oncoming traffic, since the drive would end soon otherwise.</summary>
    private void DriveAgainstTraffic()
    {
        var traffic = VehicleRepository.Instance.AiCarRepository.ToArray();
        VehicleRepository.Instance.AiCarRepository.Clear();
        GameManager.MapName = "Map2";
        Race(() => AreDone(
            nameof(DriveInOpposingLaneDurationMission), nameof(TotalDriveInOpposingLaneDurationMission), nameof(MaximumSpeedMission)), car =>
        {
            car.TakeInputThrottle();
            car.TakeInputNitro();
            if (car.Position.X > GameManager.Instance!.Map!.Lanes[0] + 0.3f) car.TakeInputLeft();
        });
        VehicleRepository.Instance.AiCarRepository.AddRange(traffic);
    }

    private void TryCar()
    {
        RaceContext.Choose(RaceKind.TestDrive);
        Race(() => AreDone(nameof(TestDriveMission), nameof(TotalTestDrivesMission)), car => car.TakeInputThrottle());
        RaceContext.RestoreMode();
    }

    private void RunChallenges()
    {
        RaceContext.Choose(RaceKind.Challenge);
        Race(() =>
        {
            GameManager.CurrentChallengeModeLevelIndex = OnlineServicePF.ChallengeModeLevel;
            return AreDone(nameof(CompleteChallengeMission), nameof(ReachChallengeLevelMission));
        }, Follow);
        RaceContext.Choose(RaceKind.Endless);
    }

    /// <summary>Sends the results of duels.</summary>
    private void RunDuels()
    {
        for (var i = 0; i < 3; i++)
        {
            OnlineServicePF.StartRace(new StartRaceArguments());
            Wait(90);
            OnlineServicePF.UpdateScore(new UpdateScoreParams
            {
                startTime = OnlineServicePF.Fuel.StartRaceTime, score = 100, opponentScore = 50, win = 1, mg = 1, vehicleIndex = 1, distance = 2000,
            });
            Wait(1);
        }

        MultiplayerManager.SendChat(0);
    }

    /// <summary>Accepts a friend request, then sends the friend a gift and races against them.</summary>
    private void MeetFriend(string secret)
    {
        var friend = new ServicePlayer(ServicesBenchmark.Call(m_Services.Hosted), secret);
        friend.Ask("sendFriendRequest", new JsonObject { ["destination"] = OnlineServicePF.PlayFabId });
        OnlineServicePF.HandleFriendRequest(friend.Id, acceptFriend: true);
        Wait(1);
        OnlineServicePF.SendGiftToFriend(friend.Id);
        OnlineServicePF.StartRace(new StartRaceArguments { OpponentId = friend.Id });
        Wait(1);
        var players = new JsonObject { ["First"] = OnlineServicePF.PlayFabId, ["Second"] = friend.Id };
        m_Services.Hosted.CallAsServer("beginDuel", players.ToJsonString());
        Wait(60);
        OnlineServicePF.UpdateScore(
            new UpdateScoreParams { startTime = OnlineServicePF.Fuel.StartRaceTime, score = 100, opponentScore = 50, vehicleIndex = 1, distance = 2000 });
        // The services wait a while for the friend's result.
        Wait(20);
    }

    private void SpendFuel()
    {
        while (OnlineServicePF.Fuel.CurrentFuel > 0)
        {
            OnlineServicePF.StartRace(new StartRaceArguments());
            Wait(30);
            OnlineServicePF.UpdateScore(new UpdateScoreParams { startTime = OnlineServicePF.Fuel.StartRaceTime, vehicleIndex = 1, distance = 500 });
            Wait(1);
        }
    }

    private void WatchVideos()
    {
        for (var i = 0; i < 3; i++)
        {
            OnlineServicePF.BeginRewardedAd();
            Wait(10);
            OnlineServicePF.InformCloudWatchRewardedAd(RewardType.Gift, null);
            Wait(1);
        }
    }

    private void Spend()
    {
        OnlineServicePF.SetCurrency(Currency.Coins, 100_000);
        Wait(1);
        OnlineServicePF.BuyItem("G6", 5000, 0, Money);
        Wait(1);
        for (var i = 0; i < 2; i++)
        {
            OnlineServicePF.PaintVehicle3("Prius", i == 0 ? "rust" : "ivory", Money);
            OnlineServicePF.SkinVehicle("Prius", i == 0 ? "picnic" : "confetti", Money);
            OnlineServicePF.UpgradeVehicle("Prius", UpgradeManager.EnUpgradeType.Speed, Money);
            Wait(1);
        }

        SettingsManager.Instance.SteeringMode = SteeringMode.Wheel;
        Wait(1);
    }

    /// <summary>Claims all rewards, and returns how many were refused.</summary>
    private int Collect()
    {
        var refused = 0;
        // Two rounds, since the mission for all others of the day is completed last.
        for (var round = 0; round < 2; round++)
        {
            foreach (var mission in Missions.FindAll(mission => mission.CanCompleteLevel))
            {
                mission.CompleteLevel(_ => { }, () => refused++);
                Wait(0.1f);
            }
        }

        return refused;
    }
}
