namespace Duneshift.Game.Core.Configuration;

/// <summary>The bots' tuning: for newcomers, and for races in which no player was found.</summary>
public sealed class BotSettings
{
    public List<BotSetting> LandingPlayerSettings { get; set; } =
    [
        new()
        {
            CrashChanceAhead = 1,
            CrashChanceNear = 0.5f,
            CrashChanceBehind = 0.2f,
            CloseToFinishDistance = 500,
            CrashChanceWhenCloseToFinish = 1,
        },
    ];

    public List<BotSetting> MatchmakingFallbackSettings { get; set; } =
    [
        new()
        {
            CrashChanceAhead = 1,
            CrashChanceNear = 0.2f,
            WindowMax = 50,
            WindowMin = -50,
        },
    ];

    /// <summary>The type's setting with that index, or the nearest one if the index is out of range.</summary>
    public BotSetting GetBotSetting(BotType botType, int botIndex)
    {
        var settings = botType == BotType.MatchmakingFallback ? MatchmakingFallbackSettings : LandingPlayerSettings;
        return settings[Math.Clamp(botIndex, 0, settings.Count - 1)];
    }
}
