namespace Duneshift.Contract;

/// <summary>What makes a car stronger for one race.</summary>
internal enum PowerUp
{
    SuperSpeed,
    SuperNitro,
}
