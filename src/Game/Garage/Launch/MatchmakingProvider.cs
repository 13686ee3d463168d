namespace Duneshift.Game.Garage;

/// <summary>How an opponent was found; the statistics know it by these names.</summary>
internal enum MatchmakingProvider
{
    photon,
    playfab,
    bot_tutorial,
    bot_fallback,
}
