namespace Duneshift.Harness;

/// <summary>What can go wrong with a request that has reached the services.</summary>
public enum RequestFault
{
    None,

    /// <summary>The services have handled the request, but the answer gets lost.</summary>
    LostAnswer,

    /// <summary>The game is killed before the answer comes.</summary>
    EndOfGame,
}
