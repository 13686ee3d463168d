namespace Duneshift.Server.Tests;

/// <summary>The report of a duel by one of its players.</summary>
/// <param name="Road">Everything that both have to agree on.</param>
/// <param name="Winner">The winner as seen by this player.</param>
/// <param name="Money">The coins that the result screen shows.</param>
/// <param name="TheirMoney">The same for the opponent.</param>
/// <param name="Booked">The coins that the services have added.</param>
/// <param name="OpponentsWay">How far the opponent's car moved on this player's screen before anyone was near the finish.</param>
public sealed record DuelReport(string Road, string Winner, int Money, int TheirMoney, int Booked, float OpponentsWay);
