namespace Duneshift.Server.Tests;

/// <summary>A race of two as one of them saw it.</summary>
/// <param name="Road">Everything that both have to agree on.</param>
/// <param name="Winner">From the player's side.</param>
/// <param name="Money">Coins that the race is said to have earned.</param>
/// <param name="TheirMoney">The same for the opponent.</param>
/// <param name="Booked">What the services have added.</param>
/// <param name="OpponentsWay">How far the opponent's car was seen to drive before anybody was near the finish.</param>
public sealed record DuelReport(string Road, string Winner, int Money, int TheirMoney, int Booked, float OpponentsWay);
