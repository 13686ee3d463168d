using Duneshift.Game.Backend;
using Duneshift.Game.Vehicles.Remote;

namespace Duneshift.Game.Online.Connections;

/// <summary>The player's own words and states come back as the opponent's: a whole race of two with one game.</summary>
internal sealed class EchoConnection : IMultiplayerConnection
{
    public MultiplayerBasicParticipant? ParticipantOpponent { get; set; }

    public bool IsMasterClient => true;

    public string ConnectedRegion => "";

    public string ConnectedCluster => "";

    public void SetPlayerProperties(PlayerCard card) { }

    public void Connect(string roomName, string region, string cluster)
    {
        MultiplayerManager.NotifyConnection(true);
        MultiplayerManager.NotifyOpponentConnection(true);
        var user = new MultiplayerBasicParticipant(OnlineServicePF.PlayFabId, OnlineServicePF.DisplayName);
        MultiplayerManager.NotifyRoomReady(user, ParticipantOpponent!);
    }

    public void Disconnect() { }

    public void SendMessageBytes(byte[] bytes) => MultiplayerManager.HandleMessageContainer(bytes);

    public void SendSyncMessage(ushort frameCount)
    {
        if (MultiplayerManager.User?.SyncObject is not { } car) return;
        Span<byte> state = stackalloc byte[VehicleSync.SyncMessageSize];
        car.FillBytes(frameCount, state);
        LagSimulator.CarryState(state);
    }

    public void SendRaceStep(RaceStep step) { }

    public void OnUpdate() { }
}
