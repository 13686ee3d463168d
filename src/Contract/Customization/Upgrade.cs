namespace Duneshift.Contract;

/// <summary>The upgrades of a car. Games send their numbers.</summary>
internal enum Upgrade
{
    Speed,
    Handling,
    Braking,
    Nitro,
    Acceleration,
}
