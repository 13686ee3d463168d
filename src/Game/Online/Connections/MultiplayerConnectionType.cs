namespace Duneshift.Game.Online.Connections;

/// <summary>Where a random opponent is looked for; all but the first are for developers.</summary>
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
