namespace Duneshift.Game.Online.Connections;

/// <summary>
/// A way to an opponent. It brings the two together and carries what they say; what arrives, and who comes and goes, it
/// reports to the <see cref="MultiplayerManager"/>, with the match that it is about.
/// </summary>
public interface IMultiplayerConnection
{
    /// <summary>This player leads the match: traffic, first stage and weather are made up here.</summary>
    bool IsMasterClient { get; }

    string ConnectedRegion { get; }

    string ConnectedCluster { get; }

    /// <summary>How the player shows in the coming room.</summary>
    void SetPlayerProperties(PlayerCard card);

    void Connect(Match match, string region, string cluster);

    void Disconnect();

    /// <summary>Race messages all arrive, in their order.</summary>
    void SendMessageBytes(byte[] bytes);

    /// <summary>The state of the player's car; only the newest counts.</summary>
    void SendSyncMessage(ushort frameCount);

    /// <summary>Says how far the race has come, for the record by which stakes are settled.</summary>
    void SendRaceStep(RaceStep step);

    /// <summary>Every frame of a race.</summary>
    void OnUpdate();
}
