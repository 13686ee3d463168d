namespace Duneshift.Engine.Hosting;

/// <summary>What a second start hears from the game that has the data folder.</summary>
public enum LinkReply
{
    /// <summary>Nobody is there: the game is only just starting, or about to end.</summary>
    None,

    /// <summary>The game comes forward and follows the link.</summary>
    Taken,

    /// <summary>The same from a game that plays on a server.</summary>
    TakenOnServer,

    /// <summary>The game is there, but hangs.</summary>
    Silence,
}
