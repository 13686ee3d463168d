namespace Duneshift.Game.Telemetry;

/// <summary>What earned the player coins or diamonds.</summary>
public enum EconomyCurrencyEarned
{
    MainMenuWatchClaim,
    SingleRace,
    MultiRandom,
    MultiLink,
    NewUser,
    Mission,
    DailyLogin,
    LevelUp,
    FreeRewards,
    IAP,
    SingleChallenge,
    LobbyBetEarn,
}
