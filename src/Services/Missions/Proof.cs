namespace Duneshift.Services.Missions;

/// <summary>A count that must reach a number before a mission's level is paid.</summary>
/// <param name="Counter">See <see cref="Counters"/>.</param>
/// <param name="PerSecond">How much a second of racing can add. Races without a result are credited with it.</param>
/// <param name="IsCareer">Whether everything since the account was made counts, not only since the level began.</param>
internal sealed record Proof(string Counter, double Needed, double PerSecond = 0, bool IsCareer = false);
