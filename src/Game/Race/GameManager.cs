using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race;

/// <summary>
/// Runs a race from the loading of its scene to the result: it owns the player's car, the traffic, the road and the
/// rules. Each concern has a file of its own; this one says in which order they work.
/// </summary>
public sealed partial class GameManager : Component
{
    private readonly RaceScore m_Score;
    private readonly Combo m_Combo;
    private readonly OpposingLane m_OpposingLane;
    private readonly Road m_Road = new();
    private readonly Sky m_Sky;
    private readonly RaceMaterials m_Materials = new();

    public GameManager()
    {
        m_Score = new RaceScore(this);
        m_Combo = new Combo(m_Score);
        m_OpposingLane = new OpposingLane(m_Score);
        m_Sky = new Sky(this);
    }

    /// <summary>The loaded race, if any.</summary>
    public static GameManager? Instance { get; private set; }

    /// <summary>The player's car.</summary>
    public GameCar? UserCar { get; private set; }

    public RaceCameras Cameras { get; } = new();

    public int CurrentMaxSpeedKmh { get; private set; }

    /// <summary>When the window was minimised, on the real clock.</summary>
    public double ApplicationPauseTime { get; private set; }

    protected override void OnCreated()
    {
        Instance = this;
        RaceState = EnRaceState.Preparing;
        BuildRoad();
    }

    protected override void OnStarted() => SetUpRace();

    protected override void OnFrame()
    {
        OnlineServicePF.Update();
        if (GameMode == EnGameMode.Single) UpdateSinglePlayer();
        else HandleAIMultiplayer();
        if (RaceState == EnRaceState.Running && SpeedTest) UserCar?.TakeInputThrottle();
        if (RaceState != EnRaceState.Running) StopNitroSounds();
        if (UserCar != null) m_Road.Extend(UserCar.Position.Z);
        HandleOpposingLane();
        HandleNitroVibration();
        if (UserCar != null) m_Combo.Update(UserCar);
        UpdateTraffic();
        if (UserCar != null) m_Sky.Follow(UserCar.Position);
        EnterCockpit();
        OnGameManagerUpdate?.Invoke();
    }

    protected override void OnPhysicsStep()
    {
        if (RaceState != EnRaceState.Running) return;
        RaceFrameCount++;
        if (UserCar != null)
        {
            CurrentMaxSpeedKmh = Math.Max(CurrentMaxSpeedKmh, (int)UserCar.ForwardSpeedKmh);
            HandleHandsCrashAnimation();
        }

        StepTraffic();
        GameUpdated?.Invoke();
    }

    protected override void OnPaused(bool paused)
    {
        if (paused) ApplicationPauseTime = Clock.Real;
        else AppUnpaused?.Invoke(Clock.Real - ApplicationPauseTime);
    }

    protected override void OnDestroyed()
    {
        TakeDownRace();
        if (Instance == this) Instance = null;
    }

    private void HandleOpposingLane()
    {
        if (RaceState != EnRaceState.Running || Map == null || UserCar == null) return;
        m_OpposingLane.Update(Map.LaneDirections[GetUserLaneIndex()], UserCar.ForwardSpeedKmh, counts: !Cameras.IsCrashShown);
    }

    private void UpdateSinglePlayer()
    {
        if (RaceState == EnRaceState.Running)
        {
            if (UserCar != null) m_Score.PayDistance(UserCar);
            if (IsChallenge) UpdateChallenge();
            else if (IsTutorial && HasReached(FinishLine)) FinishGame();
        }

        HandleShiftWorld();
        HandleAISinglePlayer();
    }
}
