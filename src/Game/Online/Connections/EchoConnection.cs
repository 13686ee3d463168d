using Duneshift.Game.Backend;
using Duneshift.Game.Vehicles.Remote;

namespace Duneshift.Game.Online.Connections;

/// <summary>Echoes the player's own messages and car states as the opponent's, so that one game can run a whole race of two.</summary>
/// <param name="echo">Who the echo pretends to be.</param>
internal sealed class EchoConnection(MultiplayerBasicParticipant echo) : IMultiplayerConnection
{
    private Match m_Match = null!;

    public bool IsMasterClient => true;

    public string ConnectedRegion => "";

    public string ConnectedCluster => "";

    public void SetPlayerProperties(PlayerCard card) { }

    public void Connect(Match match, string region, string cluster)
    {
        m_Match = match;
        MultiplayerManager.NotifyRoomReady(match, new MultiplayerBasicParticipant(OnlineServicePF.PlayFabId, OnlineServicePF.DisplayName), echo);
    }

    public void Disconnect() { }

    public void SendMessageBytes(byte[] bytes) => NetworkConditions.DeliverMessage(m_Match, bytes);

    public void SendSyncMessage(ushort frameCount)
    {
        if (m_Match.User?.SyncObject is not { } car) return;
        Span<byte> state = stackalloc byte[VehicleSync.SyncMessageSize];
        car.FillBytes(frameCount, state);
        NetworkConditions.DeliverState(m_Match, state);
    }

    public void SendRaceStep(RaceStep step) { }

    public void OnUpdate() { }
}
