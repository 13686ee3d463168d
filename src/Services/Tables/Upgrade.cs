namespace Duneshift.Services.Tables;

/// <summary>What can be upgraded; clients send the number.</summary>
internal enum Upgrade
{
    Speed,
    Handling,
    Braking,
    Nitro,
    Acceleration,
}
