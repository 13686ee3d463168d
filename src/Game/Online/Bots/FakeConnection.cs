using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;
using Duneshift.Game.Online.Connections;
using Duneshift.Game.Online.Messages;
using Duneshift.Game.Race;
using Duneshift.Game.Vehicles.Remote;

namespace Duneshift.Game.Online.Bots;

/// <summary>
/// Replaces the network when the opponent is a bot. It delivers the same messages and car states, so that the race can't tell the
/// difference.
/// </summary>
/// <param name="opponent">Who the bot pretends to be.</param>
internal sealed class FakeConnection(MultiplayerBasicParticipant opponent) : IMultiplayerConnection
{
    private const float SecondsToRoom = 1;

    private Match m_Match = null!;
    private PlayerCard m_Card = new();
    private BotPlayer? m_Bot;

    public bool IsMasterClient => true;

    public string ConnectedRegion => "";

    public string ConnectedCluster => "";

    public void SetPlayerProperties(PlayerCard card) => m_Card = card;

    public void Connect(Match match, string region, string cluster)
    {
        m_Match = match;
        Timers.AfterReal(SecondsToRoom, () => MultiplayerManager.NotifyRoomReady(
            match, new MultiplayerBasicParticipant(OnlineServicePF.PlayFabId, OnlineServicePF.DisplayName, m_Card), opponent));
    }

    public void Disconnect() { }

    /// <summary>Passes on what the bot reacts to. Everything else is echoed, as if the bot had sent the same.</summary>
    public void SendMessageBytes(byte[] bytes)
    {
        if (!RaceMessageReader.TryRead(bytes, out var message)) return;
        switch (message)
        {
            case RaceMessage.Setup:
                MultiplayerManager.HandleFakeSetup(m_Match);
                break;
            case RaceMessage.Info { Command: EnCommand.Chat } chat:
                m_Bot?.Hear((Chat)chat.Data);
                break;
            // The bot sees for itself who wants another race.
            case RaceMessage.Info { Command: EnCommand.Finished or EnCommand.HitAICar or EnCommand.RaceAgain }:
                break;
            default:
                NetworkConditions.DeliverMessage(m_Match, bytes);
                break;
        }
    }

    /// <summary>Answers the state of the player's car with that of the bot's.</summary>
    public void SendSyncMessage(ushort frameCount)
    {
        if (m_Match.FakeOpponent?.SyncObject is not { } car) return;
        Span<byte> state = stackalloc byte[VehicleSync.SyncMessageSize];
        car.FillBytes(frameCount, state);
        NetworkConditions.DeliverState(m_Match, state);
    }

    public void SendRaceStep(RaceStep step) { }

    public void OnUpdate()
    {
        if (GameManager.Instance is not { } race) return;
        if (m_Bot?.IsIn(race) != true) m_Bot = new BotPlayer(m_Match, race);
        m_Bot.Update();
    }
}
