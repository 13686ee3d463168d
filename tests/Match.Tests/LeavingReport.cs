namespace Duneshift.Match.Tests;

/// <summary>How a race ended for the player who stayed.</summary>
/// <param name="FirstSeen">The winner according to the game, before the services answered.</param>
/// <param name="Winner">The winner according to the services.</param>
/// <param name="Booked">The change of the balance in coins.</param>
public sealed record LeavingReport(string FirstSeen, string Winner, int Booked);
