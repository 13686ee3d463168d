namespace Duneshift.Game.Core.Configuration;

/// <summary>Which list of <see cref="BotSettings"/> applies.</summary>
public enum BotType
{
    LandingPlayer,
    MatchmakingFallback,
}
