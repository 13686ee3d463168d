using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Engine.Web;
using Duneshift.Game.Backend;
using Duneshift.Game.Race;
using Duneshift.Game.Vehicles.Remote;
using System.Net;
using System.Net.Sockets;

namespace Duneshift.Game.Online.Connections;

/// <summary>The way to another person: a room for two on the server.</summary>
internal sealed class PhotonConnection : Manager<PhotonConnection>, IMultiplayerConnection
{
    private const string OnlyRegion = "eu";
    private const float SecondsBeforeSecondTry = 1;

    /// <summary>In milliseconds: nobody waits long for a window to close.</summary>
    private const int LongestGoodbye = 500;

    private readonly byte[] m_State = new byte[VehicleSync.SyncMessageSize];
    private PlayerCard m_Card = new();
    private RoomClient? m_Room;
    private bool m_IsAway;

    public bool IsMasterClient { get; private set; }

    public string ConnectedRegion => m_Room == null ? "" : OnlyRegion;

    public string ConnectedCluster => "";

    public void SetPlayerProperties(PlayerCard card) => m_Card = card;

    public void Connect(Match match, string region, string cluster)
    {
        Disconnect();
        var room = m_Room = new RoomClient();
        room.Ready += (opponent, leads) => Call(() => EnterRoom(match, opponent, leads));
        room.OpponentLeft += hadBegun => Call(() => MultiplayerManager.NotifyRemotePlayerLeft(match, hadBegun));
        room.Disconnected += () => Lose(match, room);
        room.MessageReceived += bytes => Call(() => RaceLine.CarryMessage(match, bytes));
        room.StateReceived += bytes => Call(() => RaceLine.CarryState(match, bytes));
        AskForPass(match, room);
    }

    public void Disconnect()
    {
        m_Room?.Dispose();
        m_Room = null;
    }

    public void SendMessageBytes(byte[] bytes) => m_Room?.SendMessage(bytes);

    public void SendSyncMessage(ushort frameCount)
    {
        if (MultiplayerManager.User?.SyncObject.OrNone() is not { } car) return;
        car.FillBytes(frameCount, m_State);
        m_Room?.SendState(m_State);
    }

    public void SendRaceStep(RaceStep step) => m_Room?.SendStep(step);

    /// <summary>The room is listened to in every frame, not only in a race's.</summary>
    public void OnUpdate() { }

    protected override void OnFrame() => m_Room?.Poll();

    protected override void OnCreated() => GameHost.Quit += SayGoodbye;

    /// <summary>Whoever waits for somebody may do something else meanwhile. Then no frames pass.</summary>
    protected override void OnPaused(bool paused)
    {
        m_IsAway = paused;
        if (paused) GameHost.Resting += OnFrame;
        else GameHost.Resting -= OnFrame;
    }

    protected override void OnDestroyed()
    {
        GameHost.Resting -= OnFrame;
        GameHost.Quit -= SayGoodbye;
        Disconnect();
    }

    /// <summary>One request may get lost; after two the services are out of reach.</summary>
    private void AskForPass(Match match, RoomClient room, bool isSecond = false) => OnlineServicePF.GetRealtimeToken(pass =>
    {
        if (m_Room == room) StartRoutine(Connect(match, room, pass));
    }, error =>
    {
        if (isSecond || !error.MayBeSentAgain) Lose(match, room);
        else Timers.AfterReal(SecondsBeforeSecondTry, () =>
        {
            if (m_Room == room) AskForPass(match, room, isSecond: true);
        });
    });

    /// <summary>No fault of a listener keeps the next words out.</summary>
    private static void Call(Action action) => Guard.Call("News from the room", action);

    private IEnumerator<Wait?> Connect(Match match, RoomClient room, RealtimePass pass)
    {
        // A game that has its services within itself has no rooms.
        var lookup = pass.Port == 0 || Network.Server == null
            ? Task.FromResult<IPAddress[]>([])
            : Dns.GetHostAddressesAsync(Network.Server.DnsSafeHost);
        yield return Wait.Until(() => lookup.IsCompleted);
        if (m_Room != room) yield break;
        if (!lookup.IsCompletedSuccessfully || lookup.Result.Length == 0)
        {
            Lose(match, room);
            yield break;
        }

        var address = lookup.Result.FirstOrDefault(each => each.AddressFamily == AddressFamily.InterNetwork) ?? lookup.Result[0];
        room.Connect(
            new IPEndPoint(address, pass.Port), OnlineServicePF.PlayFabId, pass.Token, match.RoomName, GameManager.MapName, m_Card.ToJson());
    }

    private void EnterRoom(Match match, MultiplayerParticipant opponent, bool leads)
    {
        IsMasterClient = leads;
        if (m_IsAway) GameHost.RequestWindow();
        MultiplayerManager.NotifyRoomReady(
            match, new MultiplayerBasicParticipant(OnlineServicePF.PlayFabId, OnlineServicePF.DisplayName, m_Card), opponent);
    }

    /// <summary>The program ends, and the opponent would race a ghost until the line counts as broken.</summary>
    private void SayGoodbye()
    {
        var room = m_Room;
        Disconnect();
        room?.Goodbye.Wait(LongestGoodbye);
    }

    private void Lose(Match match, RoomClient room)
    {
        if (m_Room == room) Disconnect();
        Call(() => MultiplayerManager.NotifyLocalPlayerLeft(match));
    }
}
