namespace Duneshift.Contract;

/// <summary>The power-ups, which improve a car for one race.</summary>
internal enum PowerUp
{
    SuperSpeed,
    SuperNitro,
}
