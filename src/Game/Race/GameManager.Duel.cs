using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Maps;
using Duneshift.Game.Online.Connections;
using Duneshift.Game.Online;
using Duneshift.Game.Race.Duels;
using Duneshift.Game.Telemetry;
using Duneshift.Game.Vehicles;
using Duneshift.Game.Vehicles.Remote;

namespace Duneshift.Game.Race;

/// <summary>A race of two: the player's side of its start, and what both games tell each other on the road.</summary>
public sealed partial class GameManager
{
    private const float SecondsBetweenStates = 0.1f;

    /// <summary>Frames never come at the very moment.</summary>
    private const float Early = 0.001f;

    private readonly OpponentCars m_Opponent = new();
    private readonly DriverGestures m_Gestures = new();
    private readonly StartGrid m_StartGrid;
    private double m_LastStateSent;
    private Routine? m_Handshake;

    /// <summary>The leader's weather has come.</summary>
    private bool m_HasWeather;

    /// <summary>Where the opponent's car will stand at the start.</summary>
    public event Action<Vector3>? OpponentCarPositionDefined;

    public event Action? OpponentCarCreated;

    public Vector3 OpponentInitialPosition => m_Opponent.InitialPosition;

    public float OpponentOffset => m_Opponent.Offset;

    /// <summary>The car that shows the opponent.</summary>
    public RemoteCar? OpponentCar => m_Opponent.Shown.OrNone();

    /// <summary>The car that a bot drives, which nobody sees; none against a person.</summary>
    public GameCar? FakeOpponentCar => m_Opponent.Bot.OrNone();

    /// <summary>The player was over the line before the race ended.</summary>
    public bool UserFinishedRace { get; private set; }

    /// <summary>The opponent went away before the race was decided.</summary>
    public bool OpponentLeftTheRace { get; private set; }

    /// <summary>Whoever leaves now loses money.</summary>
    public bool HasOpenStake => IsDuel && RaceState == EnRaceState.Running && MultiplayerManager.Stake > 0;

    private static bool IsDuel => GameMode == EnGameMode.Multi;

    /// <summary>Puts the finish line at this distance from the start.</summary>
    public void MoveFinish(float distance) => Course.MoveFinish(distance);

    /// <summary>The opponent drives close ahead and in sight: a chat can hang over that car.</summary>
    public bool Is3DChatVisible()
    {
        const float nearest = 7;
        const float farthest = 20;
        if (!IsDuel || !IsRunning || UserCar is not { } car || OpponentCar is not { } opponent) return false;
        var way = opponent.Object.Position - car.Position;
        if (way.Z is < nearest or > farthest) return false;
        var eyes = car.Position + new Vector3(0, 0.5f, 0);
        return !RoadPhysics.Ray(eyes, way with { Y = 0 }, farthest, CollisionLayers.Mask(LayerCarAI), out _);
    }

    private void SetupMultiplayer()
    {
        if (Map is not { } map || CreateUserCar() is not { } car) return;
        // The opponent's clock doesn't wait for this game.
        Clock.IsShared = true;
        MultiplayerManager.ParticipantDisconnectedEvent += OnParticipantDisconnected;
        MultiplayerManager.LeftRoomEvent += OnLeftRoom;
        MultiplayerManager.RepositionFinishReceivedEvent += OnRepositionFinishReceived;
        MultiplayerManager.WeatherReceivedEvent += OnWeatherReceived;
        Course.ShowFinish(GetRaceDistance());

        var (mine, theirs) = GetStartLanes(map);
        car.Position = new Vector3(map.Lanes[mine], 0, StartPosition);
        m_Opponent.InitialPosition = new Vector3(map.Lanes[theirs], 0, StartPosition);
        m_Traffic.FreeLanes(map, car);
        var state = car.Object.Add<VehicleSync>(sync => sync.LocalPlayer = true);
        if (MultiplayerManager.User is { } user) user.SyncObject = state;

        m_StartGrid.PlaceDriver(Object.Scene!, car.Position, car.RightOffset, car.FrontOffset, OpponentInitialPosition)?.SuitUp();
        Analytics.Instance.SendMultiStarted(car.Object.Name, OnlineServicePF.MyTrophy);
        StartRoutine(m_StartGrid.Film(car.Position, OpponentInitialPosition, car.FrontOffset, () => OpponentCar != null));
        m_Handshake = StartRoutine(AgreeOnRace(car, map));
    }

    private void TakeDownMultiplayer()
    {
        Clock.IsShared = false;
        MultiplayerManager.ParticipantDisconnectedEvent -= OnParticipantDisconnected;
        MultiplayerManager.LeftRoomEvent -= OnLeftRoom;
        MultiplayerManager.RepositionFinishReceivedEvent -= OnRepositionFinishReceived;
        MultiplayerManager.WeatherReceivedEvent -= OnWeatherReceived;
        // What was chosen for this duel must not be used up in the next challenge.
        OnlineServicePF.PowerUpsBuyViewModel.Reset();
    }

    /// <summary>The first two lanes that lead the players' way; the leader has the first.</summary>
    private static (int Mine, int Theirs) GetStartLanes(Map map)
    {
        var forward = Enumerable.Range(0, map.Lanes.Count).OrderByDescending(lane => map.LaneDirections[lane] > 0).Take(2).ToArray();
        return MultiplayerManager.IamLeader ? (forward[0], forward[^1]) : (forward[^1], forward[0]);
    }

    /// <summary>A frame of a race of two.</summary>
    private void AdvanceDuel(GameCar car)
    {
        if (IsRunning) CheckFinish(car);
        SendState();
        if (IsRunning) HandleAIMultiplayer();
        HandleMultiplayerHornAnimation(car);
        m_Opponent.Fade(car.Position);
    }

    /// <summary>Both clocks began a little apart: who is behind on the road may still be ahead in time.</summary>
    private void CheckFinish(GameCar car)
    {
        if (Course.IsFinishReached(car))
        {
            FinishUserMultiplayerMode();
        }
        else if (MultiplayerManager.OpponentFinishedAtTime is > 0 and var time && RaceTime >= time)
        {
            FinishGame();
            MultiplayerManager.SendScore(Score);
        }
    }

    /// <summary>The player is over the line.</summary>
    public void FinishUserMultiplayerMode()
    {
        UserFinishedRace = true;
        MultiplayerManager.Finish();
        FinishGame();
    }

    private void SendState()
    {
        if (MultiplayerManager.User?.SyncObject == null || !LagSimulator.SerializeMyCar) return;
        if (Clock.Real - m_LastStateSent < SecondsBetweenStates - Early) return;
        MultiplayerManager.SendSyncMessage(RaceFrameCount);
        m_LastStateSent = Clock.Real;
    }

    private void HandleAIMultiplayer() => m_SharedTraffic.Recycle();

    private void HandleMultiplayerHornAnimation(GameCar car)
    {
        if (OpponentCar is { } opponent && car.Hands is { } hands) m_Gestures.Update(hands, car.Position.Z - opponent.Object.Position.Z);
    }

    private void OnParticipantDisconnected(MultiplayerParticipant? participant)
    {
        // Whoever goes once all is decided changes nothing.
        if (IsOver) return;
        OpponentLeftTheRace = true;
        FinishGame();
    }

    /// <summary>The player's own line is cut.</summary>
    private void OnLeftRoom() => FinishGame();

    private void OnRepositionFinishReceived(int distance)
    {
        if (RaceState == EnRaceState.Preparing && !MultiplayerManager.IamLeader) MoveFinish(distance);
    }

    private void OnWeatherReceived(int weather)
    {
        if (m_HasWeather || MultiplayerManager.IamLeader) return;
        m_HasWeather = true;
        var limited = (Weather)weather;
        UpdateWeatherByRoom(ref limited);
        Weather = limited;
    }
}
