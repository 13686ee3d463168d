using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Customization;
using Duneshift.Game.Online.Connections;
using Duneshift.Game.Online.Messages;
using Duneshift.Game.Race;
using Duneshift.Game.Vehicles.Remote;

namespace Duneshift.Game.Online.Bots;

/// <summary>
/// Stands in for the network when the opponent is a bot: the same messages come and the same states, so that the race sees
/// no difference.
/// </summary>
internal sealed class FakeConnection : IMultiplayerConnection
{
    private const float SecondsToRoom = 1;

    private PlayerCard m_Card = new();
    private BotPlayer? m_Bot;
    private ConnectionChecker m_Checker = new();
    private DelayedCall? m_Arrival;

    public MultiplayerBasicParticipant? ParticipantOpponent { get; set; }

    public bool IsMasterClient => true;

    public string ConnectedRegion => "";

    public string ConnectedCluster => "";

    public void SetPlayerProperties(PlayerCard card) => m_Card = card with { Maps = MapRepository.Instance.GetAvailableMaps() };

    public void Connect(string roomName, string region, string cluster)
    {
        Disconnect();
        (m_Checker, m_Bot) = (new ConnectionChecker(), new BotPlayer());
        MultiplayerManager.FakeOpponent = new MultiplayerBasicParticipant("_", "Fake");
        MultiplayerManager.NotifyConnection(true);
        MultiplayerManager.NotifyOpponentConnection(true);
        m_Arrival = Timers.AfterReal(SecondsToRoom, () => MultiplayerManager.NotifyRoomReady(
            new MultiplayerBasicParticipant(OnlineServicePF.PlayFabId, OnlineServicePF.DisplayName, m_Card), ParticipantOpponent!));
    }

    public void Disconnect()
    {
        m_Arrival?.Cancel();
        m_Bot?.Forget();
        m_Bot = null;
    }

    /// <summary>The bot takes what is meant for it; everything else comes back, as if it had said the same.</summary>
    public void SendMessageBytes(byte[] bytes)
    {
        if (!RaceMessageReader.TryRead(bytes, out var message)) return;
        switch (message)
        {
            case RaceMessage.Setup:
                MultiplayerManager.HandleFakeSetup(MultiplayerManager.FakeOpponentData?.VehicleId ?? VehicleRepository.PlaceholderCar);
                break;
            case RaceMessage.Info { Command: EnCommand.Chat } chat:
                m_Bot?.Hear((Chat)chat.Data);
                break;
            case RaceMessage.Info { Command: EnCommand.RaceAgain }:
                m_Bot?.PlayerWantsRematch = true;
                break;
            case RaceMessage.Info { Command: EnCommand.Finished or EnCommand.HitAICar }:
                break;
            default:
                MultiplayerManager.HandleMessageContainer(bytes);
                break;
        }
    }

    /// <summary>In answer to the player's state comes the bot's.</summary>
    public void SendSyncMessage(ushort frameCount)
    {
        if (!m_Checker.Started && GameManager.Instance is { } race) m_Checker.Start(race, Config.Instance.GetConnectionCheckActive());
        if (MultiplayerManager.FakeOpponent?.SyncObject is not { } car) return;
        Span<byte> state = stackalloc byte[VehicleSync.SyncMessageSize];
        car.FillBytes(frameCount, state);
        LagSimulator.CarryState(state);
    }

    public void SendRaceStep(RaceStep step) { }

    public void OnUpdate()
    {
        if (GameManager.GameMode != EnGameMode.Multi || GameManager.Instance is not { } race) return;
        if (!m_Checker.ConnectedToNetwork && MultiplayerManager.IsPlayerConnected)
        {
            // Against a person the line would be cut too.
            MultiplayerManager.NotifyLocalPlayerLeft();
            return;
        }

        m_Bot?.Update(race);
    }
}
