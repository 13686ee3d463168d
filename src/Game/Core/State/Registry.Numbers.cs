using Duneshift.Engine.Storage;

namespace Duneshift.Game.Core.State;

// Values under a key of their own, read from and written to the preferences at every use.
public static partial class Registry
{
    public static int LastRetentionSent
    {
        get => Preferences.GetInt("LastRetentionKey");
        set => Store("LastRetentionKey", value);
    }

    public static int ChallengePlayedCount
    {
        get => Preferences.GetInt("ChallengePlayedKey");
        set => Store("ChallengePlayedKey", value);
    }

    public static int EndlessPlayedCount
    {
        get => Preferences.GetInt("EndlessPlayedKey");
        set => Store("EndlessPlayedKey", value);
    }

    public static int MultiPlayedCount
    {
        get => Preferences.GetInt("MultiPlayedKey");
        set => Store("MultiPlayedKey", value);
    }

    public static int MultiWinCount
    {
        get => Preferences.GetInt("MultiWinKey");
        set => Store("MultiWinKey", value);
    }

    public static int TimeSpentInApp
    {
        get => Preferences.GetInt("TimeSpentInAppKey");
        set => Store("TimeSpentInAppKey", value);
    }

    public static int RewardedWatchedCount
    {
        get => Preferences.GetInt("RewardedWatchedCountKey");
        set => Store("RewardedWatchedCountKey", value);
    }

    public static int NoAdsTotalShowCount
    {
        get => Preferences.GetInt("KeyNoAdsShowKey");
        set => Store("KeyNoAdsShowKey", value, flush: true);
    }

    public static int LastSelectedChatFilter
    {
        get => Preferences.GetInt("LastSelectedChatFilterKey");
        set => Store("LastSelectedChatFilterKey", value);
    }

    public static int LastSelectedMode
    {
        get => Preferences.GetInt("LastSelectedModeKey", -1);
        set => Store("LastSelectedModeKey", value);
    }

    public static int LastSelectedMap
    {
        get => Preferences.GetInt("LastSelectedMapKey");
        set => Store("LastSelectedMapKey", value);
    }

    /// <summary>The diamonds of a player who is not logged in.</summary>
    public static int Diamonds
    {
        get => Preferences.GetInt("Diamonds");
        set => Store("Diamonds", value);
    }

    /// <summary>Counts the races started; sent along with events.</summary>
    public static int GantrelLevel
    {
        get => Preferences.GetInt("GantrelLevel", 1);
        set => Store("GantrelLevel", value);
    }

    public static int FBConnectProposeCount
    {
        get => Preferences.GetInt("24");
        set => Store("24", value);
    }

    public static SteeringMode SteeringMode
    {
        get => (SteeringMode)Preferences.GetInt("Steering", (int)SteeringMode.Analog);
        set => Store("Steering", (int)value);
    }

    public static Quality GarageQuality
    {
        get => (Quality)Preferences.GetInt("GarageQuality", (int)Quality.Low);
        set => Store("GarageQuality", (int)value);
    }

    public static Quality DealerQuality
    {
        get => (Quality)Preferences.GetInt("DealerQuality", (int)Quality.Low);
        set => Store("DealerQuality", (int)value);
    }

    public static LoginType LoginType
    {
        get => (LoginType)Preferences.GetInt("LoginType", (int)LoginType.Custom);
        set => Store("LoginType", (int)value);
    }

    public static TutorialStep TutorialStep
    {
        get => (TutorialStep)Preferences.GetInt("TutorialStep", (int)TutorialStep.Initial);
        set => Store("TutorialStep", (int)value, flush: true);
    }

    public static SoftTutorialStep SoftTutorialStep
    {
        get => (SoftTutorialStep)Preferences.GetInt("SoftTutorialStep", (int)SoftTutorialStep.Race);
        set => Store("SoftTutorialStep", (int)value, flush: true);
    }

    /// <summary>The language that the player chose, or nothing.</summary>
    public static LanguageSetting? LanguageSetting
    {
        get => Preferences.GetInt("Language", -1) is var number and >= 0 ? (LanguageSetting)number : null;
        set => Store("Language", value is { } language ? (int)language : -1, flush: true);
    }

    /// <summary>What the player chose, else what their country is used to.</summary>
    public static SpeedUnit SpeedUnit
    {
        get => SpeedUnitSet ? (SpeedUnit)Preferences.GetInt("SpeedUnit") : GetDefaultSpeedUnit();
        set => Store("SpeedUnit", (int)value);
    }
}
