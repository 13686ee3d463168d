namespace Duneshift.Services.Missions;

/// <summary>A count that must reach a number before a mission's level is paid.</summary>
/// <param name="Counter">See <see cref="Counters"/>.</param>
/// <param name="PerSecond">How much a second of racing can add. Races without a result are credited with it.</param>
/// <param name="IsCareer">Whether everything since the account was made counts, not only since the level began.</param>
/// <param name="IsExact">
/// Whether the mission counts the same thing, so that the count shows its progress. Otherwise it may only count too much.
/// </param>
/// <param name="IsOfRaces">Whether it counts races among friends too, which missions leave out.</param>
internal sealed record Proof(
    string Counter, double Needed, double PerSecond = 0, bool IsCareer = false, bool IsExact = false, bool IsOfRaces = false);
