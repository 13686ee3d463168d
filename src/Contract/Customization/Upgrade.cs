namespace Duneshift.Contract;

/// <summary>What can be upgraded; games send the number.</summary>
internal enum Upgrade
{
    Speed,
    Handling,
    Braking,
    Nitro,
    Acceleration,
}
