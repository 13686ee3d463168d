namespace Duneshift.Match.Tests;

/// <summary>How a race ended for the player who stayed.</summary>
/// <param name="FirstSeen">Who had won before the services were asked.</param>
/// <param name="Winner">By the books.</param>
/// <param name="Booked">In coins.</param>
public sealed record LeavingReport(string FirstSeen, string Winner, int Booked);
