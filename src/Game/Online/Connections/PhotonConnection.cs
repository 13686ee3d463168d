using Duneshift.Engine;
using Duneshift.Engine.Scenes;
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

    private readonly byte[] m_State = new byte[VehicleSync.SyncMessageSize];
    private PlayerCard m_Card = new();
    private RoomClient? m_Room;

    public bool IsMasterClient { get; private set; }

    public string ConnectedRegion => m_Room == null ? "" : OnlyRegion;

    public string ConnectedCluster => "";

    public void SetPlayerProperties(PlayerCard card) => m_Card = card;

    public void Connect(string roomName, string region, string cluster)
    {
        Disconnect();
        var room = m_Room = new RoomClient();
        room.Ready += (opponent, leads) => EnterRoom(room, opponent, leads);
        room.OpponentLeft += () => Call(room, MultiplayerManager.NotifyRemotePlayerLeft);
        room.Disconnected += () => Lose(room);
        room.MessageReceived += bytes => LagSimulator.Carry(
            mayBeLost: false, () => Call(room, () => MultiplayerManager.HandleMessageContainer(bytes)));
        room.StateReceived += bytes => LagSimulator.Carry(
            mayBeLost: true, () => Call(room, () => MultiplayerManager.HandleRemoteSyncMessageBytes(bytes)));
        OnlineServicePF.GetRealtimeToken(pass =>
        {
            if (m_Room == room) StartRoutine(Connect(room, roomName, pass));
        }, () => Lose(room));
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

    protected override void OnDestroyed() => Disconnect();

    private IEnumerator<Wait?> Connect(RoomClient room, string roomName, RealtimePass pass)
    {
        // A game that has its services within itself has no rooms.
        var lookup = pass.Port == 0 || Network.Server == null
            ? Task.FromResult<IPAddress[]>([])
            : Dns.GetHostAddressesAsync(Network.Server.DnsSafeHost);
        yield return Wait.Until(() => lookup.IsCompleted);
        if (m_Room != room) yield break;
        if (!lookup.IsCompletedSuccessfully || lookup.Result.Length == 0)
        {
            Lose(room);
            yield break;
        }

        var address = lookup.Result.FirstOrDefault(each => each.AddressFamily == AddressFamily.InterNetwork) ?? lookup.Result[0];
        room.Connect(
            new IPEndPoint(address, pass.Port), OnlineServicePF.PlayFabId, pass.Token, roomName, GameManager.MapName, m_Card.ToJson());
    }

    private void EnterRoom(RoomClient room, MultiplayerParticipant opponent, bool leads) => Call(room, () =>
    {
        IsMasterClient = leads;
        MultiplayerManager.NotifyConnection(true);
        MultiplayerManager.NotifyOpponentConnection(true);
        var user = new MultiplayerBasicParticipant(OnlineServicePF.PlayFabId, OnlineServicePF.DisplayName, m_Card);
        MultiplayerManager.NotifyRoomReady(user, opponent);
    });

    private void Lose(RoomClient room) => Call(room, () =>
    {
        Disconnect();
        if (MultiplayerManager.IsOpponentConnected) MultiplayerManager.NotifyLocalPlayerLeft();
        else MultiplayerManager.NotifyConnection(false);
    });

    /// <summary>Nothing from a room that the player has left already; and no fault of a listener keeps the next words out.</summary>
    private void Call(RoomClient room, Action action)
    {
        if (m_Room == room) Guard.Call("News from the room", action);
    }
}
