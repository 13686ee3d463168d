namespace Duneshift.Services.Players;

/// <summary>What makes a car stronger for one race. Clients say the numbers.</summary>
internal enum PowerUp
{
    SuperSpeed,
    SuperNitro,
}
