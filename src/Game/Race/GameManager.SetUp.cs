using Duneshift.Engine.Drawing;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Race.Duels;
using Duneshift.Game.StartUp;
using Duneshift.Game.Telemetry;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race;

/// <summary>From the loaded scene to cars on the road.</summary>
public sealed partial class GameManager
{
    private const float TutorialLength = 1000;

    public float LaneWidth { get; private set; } = 1;

    /// <summary>The value from the remote configuration.</summary>
    public int CrashSpeedDiffKmh { get; private set; }

    /// <summary>Before the scene's first frame: everything that only the map and the mode decide.</summary>
    private void BuildRoad()
    {
        Analytics.Instance.SendFunnelEvent(FunnelEvent.race_start);
        m_Traffic.Enter(Object.Scene!);
        // Lights and sight are built for the race's own quality, not for that of the garage.
        QualityManager.Instance.InitializeQuality(QualityStage.Ingame, 45, 55, 10, true);
        PrepareStages();
        QualityManager.Instance.OnQualityUpdated += FollowQuality;
        if (Map is { Lanes: [var first, var second, ..] }) LaneWidth = MathF.Abs(first - second);
        VehicleRepository.Instance.LoadTrafficPacks();
        Cameras.CreateFinish(Object);
        m_FinishView.Prepare(Object.Scene!);
        Cameras.Change(Cameras.Start, 0);
    }

    /// <summary>Builds the road with its traffic, obstacles and weather, once before the race.</summary>
    private void PrepareStages()
    {
        if (m_Road.CreateMap(Object.Scene!) is not { } map) return;
        if (MapRepository.Instance.GetMapInfo(MapName) is { } info)
            (m_Score.Factor, Cameras.FarClip) = (info.ScoreFactor, info.AndroidFarClip);
        m_Sky.Create(map, Object.Scene!);
        m_Road.CreateStages(map);
        foreach (var stage in m_Road.Stages) stage.WeatherCame += weather => Weather = weather;
    }

    /// <summary>Applies the graphics quality again, for objects that were added later.</summary>
    internal void ApplyQuality() => FollowQuality(QualityManager.Instance.QualityLevel);

    private void FollowQuality(Quality quality)
    {
        m_Materials.Follow(quality);
        m_Road.SetLODObjects(quality);
    }

    private void SetUpRace()
    {
        // The race before this one may have been left in its pause.
        ReleaseTime();
        CrashSpeedDiffKmh = Config.Instance.GetCrashSpeedDiffKmh();
        Cameras.ShowCrash(false);
        GeneralManager.SetProfileCharacterActive(false);
        CountLevel();
        if (m_Duel != null)
        {
            SetUpDuel(m_Duel);
        }
        else
        {
            SetupSinglePlayer();
            StartSingleGame();
        }

        EnteredTheRaceInThisRun = true;
        ApplyQuality();
        SettingsManager.Instance.OnAutoTranmissionChanged += TakeTransmissionSetting;
        if (!IsTestDriveMode) OnlineServicePF.StartRace(m_Duel?.DescribeStart() ?? new StartRaceArguments());
        SendRaceStarted();
    }

    private void TakeDownRace()
    {
        m_Duel?.TakeDown(UserCar);
        SettingsManager.Instance.OnAutoTranmissionChanged -= TakeTransmissionSetting;
        QualityManager.Instance.OnQualityUpdated -= FollowQuality;
        PictureQuality.Level = (int)Registry.Quality;
        // Neither the next race nor the pictures of cars that the garage takes are films.
        Surroundings.CameraLight = Vector3.Zero;
    }

    private void SetupSinglePlayer()
    {
        if (Map == null || CreateUserCar() is not { } car) return;
        if (IsTutorial)
        {
            // The first lesson is to press the throttle: the car stands until then.
            if (car.VehicleControl is { } drivetrain) drivetrain.BaseSpeedMs = 0;
            Course.ShowFinish(TutorialLength);
        }

        car.Position = new Vector3(Map.Lanes[DrawStartLane()], 0, StartPosition);
        if (IsChallenge)
        {
            m_Challenge.Begin();
            Course.Lay(CurrentChallengeModeLevel, Map, Object);
            Analytics.Instance.SendChallengeStarted(car.Object.Name);
        }

        m_Traffic.FreeLanes(Map, car);
        if (!SpeedTest) m_Traffic.Create(Map, car, Course.Obstacles);
    }

    private void SetUpDuel(Duel duel)
    {
        if (Map == null || CreateUserCar() is not { } car) return;
        duel.SetUp(car, Map);
        m_Traffic.FreeLanes(Map, car);
    }

    private GameCar? CreateUserCar()
    {
        if (PlayersCar.Create() is not { } car) return null;
        Object.Scene!.Add(car.Object);
        PlayersCar.Equip(car);
        ListenTo(car);
        return UserCar = car;
    }

    private void TakeTransmissionSetting()
    {
        if (UserCar != null) PlayersCar.TakeTransmissionSetting(UserCar);
    }

    private void ListenTo(GameCar car)
    {
        car.CollisionEntered += OnUserCollisionEntered;
        car.CollisionStayed += OnUserCollisionStayed;
        car.TriggerEntered += OnUserTriggerEntered;
        car.TriggerExit += OnUserTriggerExit;
    }

    private int DrawStartLane()
    {
        var forward = Enumerable.Range(0, Map!.Lanes.Count).Where(lane => Map.LaneDirections[lane] > 0).ToArray();
        return forward.Length == 0 ? 0 : forward[Engine.Chance.Range(0, forward.Length)];
    }
}
