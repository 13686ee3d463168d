using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Garage;
using Duneshift.Game.Online.Bots;
using Duneshift.Game.Online.Connections;
using Duneshift.Game.Race;

namespace Duneshift.Game.Online;

/// <summary>
/// Runs races of two: brings the player together with somebody, keeps what is known of the opponent and passes on what both
/// say. Whether a person, a bot or the player's own echo is on the other side makes no difference to the race.
/// </summary>
public static partial class MultiplayerManager
{
    /// <summary>Only games that say the same are brought together.</summary>
    public const string CompatVersion = "v200";

    private const int DefaultFallbackSeconds = 20;

    /// <summary>From the room, or a rematch, to the start: both have to load the race.</summary>
    private const float LongestStart = 60;

    private static IMultiplayerConnection? m_Connection;
    private static FakeConnection? m_FakeConnection;
    private static EchoConnection? m_EchoConnection;

    /// <summary>Every wait for others ends: this is the end of the current one.</summary>
    private static DelayedCall? m_Limit;

    private static Action? m_LimitReached;

    static MultiplayerManager()
    {
        SetDefaults();
        HostReset.Register(SetDefaults);
    }

    /// <summary>How two players came together.</summary>
    public enum EnMultiplayerType
    {
        Random,
        Link,
        Challenge,
    }

    /// <summary>True once both players are in the room; false when there will be none.</summary>
    public static event Action<bool>? RoomConnectedEvent;

    /// <summary>The opponent has left.</summary>
    public static event Action<MultiplayerParticipant?>? ParticipantDisconnectedEvent;

    /// <summary>The player is no longer in the room.</summary>
    public static event Action? LeftRoomEvent;

    public static event Action? DisconnectedEvent;

    public static EnMultiplayerType MultiplayerType { get; private set; }

    /// <summary>Place of the chosen bet room in the list of rooms; negative for none.</summary>
    public static int SelectedRoom { get; set; }

    /// <summary>The car that the player races: the one in sight, or else the last one. Nobody races what stands at the dealer's.</summary>
    public static string UserCar => GarageManager.Instance?.CurrentCar?.Object.Name is not { } car ? Registry.CurrentCar
        : Inventory.Instance.IsCarOwned(car) ? car
        : Registry.FirstCar;

    public static MultiplayerParticipant? User { get; private set; }

    public static MultiplayerParticipant? Opponent { get; private set; }

    /// <summary>The bot's own car; what the player sees is the opponent's car, which follows its states.</summary>
    public static MultiplayerParticipant? FakeOpponent { get; internal set; }

    /// <summary>The opponent is a bot.</summary>
    public static bool CreateFakeOpponent { get; private set; }

    public static OpponentData? FakeOpponentData { get; private set; }

    public static bool IsPlayerConnected { get; private set; }

    public static bool IsOpponentConnected { get; private set; }

    /// <summary>This player makes up traffic, first stage and weather.</summary>
    public static bool IamLeader { get; private set; }

    public static string RequestedRoomName { get; private set; } = "";

    public static string RequestedRegion { get; private set; } = "";

    public static string RequestedCluster { get; private set; } = "";

    /// <summary>On the real clock.</summary>
    public static float ConnectRequestTime { get; private set; }

    public static string ConnectedRegion => m_Connection?.ConnectedRegion ?? "";

    public static string ConnectedCluster => m_Connection?.ConnectedCluster ?? "";

    /// <summary>Makes the connections. Later calls change nothing.</summary>
    public static void Init()
    {
        if (m_Connection != null) return;
        (m_EchoConnection, m_FakeConnection) = (new EchoConnection(), new FakeConnection());
        m_Connection = PhotonConnection.Instance;
        GameManager.OnGameManagerUpdate += OnUpdate;
    }

    public static void OnUpdate() => m_Connection?.OnUpdate();

    /// <summary>Leaves the room, or the search for one.</summary>
    public static void Disconnect()
    {
        BeginSearch();
        (IsPlayerConnected, IsOpponentConnected) = (false, false);
        m_Connection?.Disconnect();
        Matchmaker.Instance.StopSearch();
    }

    /// <summary>For a race that has just begun to listen: tells again who left while it was loading.</summary>
    public static void RepeatGoodbyes()
    {
        if (!IsPlayerConnected) NotifyLocalPlayerLeft();
        else if (!IsOpponentConnected) NotifyRemotePlayerLeft();
    }

    internal static void NotifyConnection(bool connected)
    {
        IsPlayerConnected = connected;
        if (connected) return;
        DisconnectedEvent?.Invoke();
        // Who was alone in the room looks for another way to an opponent.
        if (IsOpponentConnected) StopWaiting();
        else EndWaiting();
    }

    internal static void NotifyOpponentConnection(bool connected) => IsOpponentConnected = connected;

    internal static void NotifyLocalPlayerLeft()
    {
        NotifyConnection(false);
        LeftRoomEvent?.Invoke();
    }

    internal static void NotifyRemotePlayerLeft()
    {
        StopWaiting();
        NotifyOpponentConnection(false);
        ParticipantDisconnectedEvent?.Invoke(Opponent);
    }

    internal static void NotifyRoomReady(MultiplayerParticipant user, MultiplayerParticipant opponent)
    {
        (User, Opponent) = (user, opponent);
        FetchProfiles();
        IamLeader = m_Connection is { IsMasterClient: true };
        WaitForStart();
        SendIntro(DescribeGame());
        RoomConnectedEvent?.Invoke(true);
    }

    /// <summary>The start of every match.</summary>
    private static void Connect(string roomName, string region, string cluster)
    {
        (RequestedRoomName, RequestedRegion, RequestedCluster) = (roomName, region, cluster);
        ConnectRequestTime = (float)Clock.Real;
        ForgetOpponent();
        GameManager.UpdateEnvironmentByMap();
        GameManager.UpdateEnvironmentByRoom();
        m_Connection!.SetPlayerProperties(DescribePlayer());
        m_Connection.Connect(roomName, region, cluster);
    }

    private static PlayerCard DescribePlayer() => new()
    {
        AvatarURL = OnlineServicePF.AvatarURL ?? "",
        Country = OnlineServicePF.CountryUnCode,
        LastMatches = OnlineServicePF.LastMatchesBits,
        Level = OnlineServicePF.MyLevel,
        Environment = GameManager.GetEnvironmentCode(),
        Maps = GameManager.GetRoomMaps(SelectedRoom),
        CustomData = GameManager.GetMyMatchmakingCustomDataModel(),
    };

    /// <summary>What the opponent has to know before anything is agreed on.</summary>
    private static List<string> DescribeGame()
    {
        List<string> features = [GameManager.Feature_DynamicDistance, .. VehicleRepository.Instance.AiPackList];
        if (MapRepository.Instance.GetMapInfo(GameManager.MapName) is { } map)
            features.Add(LaneFeature + string.Concat(map.LaneDirections.Select(direction => direction > 0 ? '1' : '0')));
        return features;
    }

    /// <summary>An opponent who stays in the room but never gets ready to race has left it.</summary>
    private static void WaitForStart() => Wait(LongestStart, () =>
    {
        m_Connection?.Disconnect();
        NotifyRemotePlayerLeft();
    });

    private static void Wait(float seconds, Action limitReached)
    {
        StopWaiting();
        m_LimitReached = limitReached;
        m_Limit = Timers.AfterReal(seconds, EndWaiting);
    }

    private static void StopWaiting()
    {
        m_Limit?.Cancel();
        (m_Limit, m_LimitReached) = (null, null);
    }

    private static void EndWaiting()
    {
        var limitReached = m_LimitReached;
        StopWaiting();
        limitReached?.Invoke();
    }

    private static void SetDefaults()
    {
        StopWaiting();
        (m_Connection, m_EchoConnection, m_FakeConnection) = (null, null, null);
        (RoomConnectedEvent, ParticipantDisconnectedEvent, LeftRoomEvent, DisconnectedEvent) = (null, null, null, null);
        (MultiplayerType, SelectedRoom) = (EnMultiplayerType.Random, 0);
        (User, Opponent, FakeOpponent, FakeOpponentData) = (null, null, null, null);
        CreateFakeOpponent = IsPlayerConnected = IsOpponentConnected = IamLeader = false;
        RequestedRoomName = RequestedRegion = RequestedCluster = "";
        ConnectRequestTime = 0;
        SetDefaultSearch();
        SetDefaultMessages();
        ForgetOpponent();
    }
}
