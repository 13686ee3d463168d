namespace Duneshift.Game.Online.Connections;

/// <summary>Where to look for a random opponent. All except the first are for developers.</summary>
public enum MultiplayerConnectionType
{
    Default,

    /// <summary>In an open room of the server.</summary>
    Photon,

    /// <summary>The player's own echo.</summary>
    Echo,

    /// <summary>A bot.</summary>
    Fake,
}
