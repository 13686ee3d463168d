namespace Duneshift.Harness;

/// <summary>What can go wrong with a request that has reached the services.</summary>
public enum RequestFault
{
    None,

    /// <summary>The services have done their work, but nobody hears of it.</summary>
    LostAnswer,

    /// <summary>The game is killed before the answer comes.</summary>
    EndOfGame,
}
