namespace Duneshift.Contract;

/// <summary>Why the services count a result for less than the player's game has told.</summary>
internal enum Shortfall
{
    None,

    /// <summary>The results came faster than anybody drives.</summary>
    Time,

    /// <summary>The goal was not reached.</summary>
    Goal,

    /// <summary>The opponent had not placed the same stake.</summary>
    Stake,
}
