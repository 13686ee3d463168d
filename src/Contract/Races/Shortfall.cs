namespace Duneshift.Contract;

/// <summary>The reasons why the services pay less for a result than the game reported.</summary>
internal enum Shortfall
{
    None,

    /// <summary>The results came faster than is possible by driving.</summary>
    Time,

    /// <summary>The goal was not reached.</summary>
    Goal,

    /// <summary>The opponent had not placed the same stake.</summary>
    Stake,
}
