namespace Duneshift.Game.Garage;

/// <summary>How an opponent was found, by the names used in reports.</summary>
internal enum MatchmakingProvider
{
    photon,
    playfab,
    bot_tutorial,
    bot_fallback,
}
