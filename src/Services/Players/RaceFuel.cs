namespace Duneshift.Services.Players;

/// <summary>How a race came by its fuel.</summary>
internal enum RaceFuel
{
    /// <summary>The tank was empty; the race is run all the same, for less experience.</summary>
    None,

    Spent,

    Limitless,
}
