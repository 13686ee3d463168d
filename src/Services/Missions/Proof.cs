namespace Duneshift.Services.Missions;

/// <summary>A number in the services' books that a mission's level must have reached.</summary>
/// <param name="Counter">See <see cref="Counters"/>.</param>
/// <param name="PerSecond">What a second of a race can bring that never had a result.</param>
/// <param name="IsCareer">What was booked before the level began counts too.</param>
internal sealed record Proof(string Counter, double Needed, double PerSecond = 0, bool IsCareer = false);
