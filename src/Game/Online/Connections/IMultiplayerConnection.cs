namespace Duneshift.Game.Online.Connections;

/// <summary>
/// A connection to an opponent. It brings the two players together and carries their messages. Whatever arrives, and whoever joins
/// or leaves, is reported to the <see cref="MultiplayerManager"/> together with the match.
/// </summary>
public interface IMultiplayerConnection
{
    /// <summary>This player leads the match: this game decides on traffic, first stage and weather.</summary>
    bool IsMasterClient { get; }

    string ConnectedRegion { get; }

    string ConnectedCluster { get; }

    /// <summary>Nothing has arrived for a moment, so what the opponent does is unknown.</summary>
    bool IsSilent => false;

    /// <summary>Sets what the opponent sees of the player.</summary>
    void SetPlayerProperties(PlayerCard card);

    void Connect(Match match, string region, string cluster);

    void Disconnect();

    /// <summary>Sends a race message. All of them arrive, in order.</summary>
    void SendMessageBytes(byte[] bytes);

    /// <summary>Sends the state of the player's car. States may get lost: only the newest one matters.</summary>
    void SendSyncMessage(ushort frameCount);

    /// <summary>Reports how far the race has come, for the server's record by which stakes are settled.</summary>
    void SendRaceStep(RaceStep step);

    /// <summary>Called in every frame of a race.</summary>
    void OnUpdate();
}
