using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Maps;
using Duneshift.Game.Online;
using Duneshift.Game.Progression;
using Duneshift.Game.Race.Duels;
using Duneshift.Game.Race.Sounds;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race;

/// <summary>
/// Runs a race from the loading of its scene to the result. Each part of a race is a separate class; this one calls them in the
/// right order.
/// </summary>
public sealed partial class GameManager : Component, IRace
{
    private const float LargestZ = 500;

    private static readonly Vector3 m_Shift = new(0, 0, -2000);

    private readonly RaceScore m_Score;
    private readonly Combo m_Combo;
    private readonly OpposingLane m_OpposingLane;
    private readonly Challenge m_Challenge;
    private readonly Road m_Road = new();
    private readonly Sky m_Sky;
    private readonly TrafficPool m_Traffic = new();
    private readonly RaceMaterials m_Materials = new();
    private readonly FinishView m_FinishView = new();
    private readonly Reflexes m_Reflexes = new();
    private readonly Respawn m_Respawn;

    /// <summary>The parts of a duel; null in other races.</summary>
    private readonly Duel? m_Duel;

    public GameManager()
    {
        m_Score = new RaceScore(this);
        m_Combo = new Combo(m_Score);
        m_OpposingLane = new OpposingLane(m_Score);
        m_Challenge = new Challenge(Course, m_Combo);
        m_Sky = new Sky(this, Cameras);
        Sounds = new RaceSounds(this);
        m_Respawn = new Respawn(this, Cameras);
        // The run may be over now: points that are still on their way belong to it.
        m_Respawn.RunStopped += m_Score.Settle;
        Result = new RaceResult();
        if (IsDuel && MultiplayerManager.Match is { } match) m_Duel = new Duel(this, match, m_Traffic);
    }

    /// <summary>The loaded race, if any.</summary>
    public static GameManager? Instance
    {
        get;
        private set => IRace.Current = field = value;
    }

    public RaceCameras Cameras { get; } = new();

    public Course Course { get; } = new();

    public RaceSounds Sounds { get; }

    public RaceResult Result { get; }

    /// <summary>The player's car.</summary>
    public GameCar? UserCar
    {
        get;
        private set => RaceContext.Player = (field = value)?.Object;
    }

    public int CurrentMaxSpeedKmh { get; private set; }

    /// <summary>When the window was minimised, on the real clock.</summary>
    public double ApplicationPauseTime { get; private set; }

    protected override void OnCreated()
    {
        Instance = this;
        RaceState = EnRaceState.Preparing;
        MissionManager.Instance.OnGameManagerInitialized();
        BuildRoad();
    }

    protected override void OnStarted() => SetUpRace();

    protected override void OnFrame()
    {
        OnlineServicePF.Update();
        if (UserCar != null && Map != null) Advance(UserCar, Map);
        OnGameManagerUpdate?.Invoke();
    }

    protected override void OnPhysicsStep()
    {
        if (!IsRunning) return;
        RaceFrameCount++;
        if (UserCar != null)
        {
            CurrentMaxSpeedKmh = Math.Max(CurrentMaxSpeedKmh, (int)UserCar.ForwardSpeedKmh);
            m_Reflexes.Brace(UserCar);
            m_Traffic.Step(UserCar);
        }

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
        Result.Leave();
        if (Instance == this) (Instance, RaceContext.Player) = (null, null);
    }

    /// <summary>Runs once per frame. Any step may end the race, so each checks whether it is still running.</summary>
    private void Advance(GameCar car, Map map)
    {
        if (m_Duel != null)
        {
            m_Duel.Advance(car);
        }
        else
        {
            if (IsRunning) ApplyRules(car);
            // The end of a race is filmed from places of its own, and too short for the road to grow long.
            if (car.Position.Z >= LargestZ && !IsOver) ShiftWorld(car);
            if (IsRunning) m_Traffic.Spawn(map, car);
        }

        if (IsRunning && SpeedTest) car.TakeInputThrottle();
        if (!IsRunning) Sounds.StopNitro();
        m_Road.Extend(car.Position.Z);
        if (IsRunning && !m_Respawn.InProgress) m_OpposingLane.Update(map.LaneDirections[GetUserLaneIndex()], car.ForwardSpeedKmh);
        m_Reflexes.FeelNitro(car.VehicleControl is { IsNitroInUse: true } && IsRunning && !IsFakePaused);
        m_Combo.Update(car);
        m_Traffic.Update(car);
        // After a crash the player's view coasts on without the car.
        var eyes = Cameras.Crash is { Active: true } thrown ? thrown.Position.Z : car.Position.Z;
        car.CarryHeadlights(eyes - car.Position.Z);
        m_Sky.Follow(car.Position, eyes);
        m_Sky.Shelter(m_Road.HasRoof(eyes + Sky.FallAhead), car);
        if (SecondsToStart <= EnterCarToSecondsStart && !IsOver) EnterCockpit(car);
    }

    private void ApplyRules(GameCar car)
    {
        m_Score.PayDistance(car);
        if (IsChallenge) ApplyChallenge(car);
        else if (IsTutorial && Course.IsFinishReached(car)) FinishGame();
    }

    private void ApplyChallenge(GameCar car)
    {
        if (!m_Challenge.TimerRunning) return;
        // Out of time: nothing can be reached any more, not even by a car that slides over the line in a crash.
        if (m_Challenge.TimeRemaining > 0)
        {
            m_Challenge.CountDown();
            if (m_Challenge.IsFinished(car))
            {
                FinishGame();
                return;
            }

            m_Challenge.PassCheckpoint(car);
        }

        if (!m_Respawn.InProgress && m_Challenge.TakeTimeOut()) m_Respawn.StopRun(car, hasStruck: false);
    }

    /// <summary>Moves the world back under the player's wheels, so that coordinates stay small on an endless road.</summary>
    private void ShiftWorld(GameCar car)
    {
        car.HandleWorldShifted(m_Shift.Z);
        m_Traffic.Shift(m_Shift);
        m_Road.Shift(m_Shift);
        Course.Shift(m_Shift);
        Cameras.Shift(m_Shift);
        m_Sky.Shift(m_Shift);
    }
}
