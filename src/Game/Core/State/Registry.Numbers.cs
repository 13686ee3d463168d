/*
 * Gives each value a static property backed by a Setting or AccountSetting field, which holds the
 * key, the default and the text form but no copy of the value. A read fetches the text from the
 * preferences and parses it, and a write turns the value into text and stores it at once. Fields
 * made with flushes: true also force the preferences to the disk on each write; the others reach
 * it with a later flush, such as the one at the end of Save. Steering mode and speed unit are kept
 * in PlayerSettings instead and only passed on here.
 */
namespace Duneshift.Game.Core.State;

// Values under a key of their own, read from and written to the preferences at every use.
public static partial class Registry
{
    private static readonly Setting<int> m_LastRetentionSent = new("LastRetentionKey", Plain.Number());
    private static readonly Setting<int> m_ChallengePlayedCount = new("ChallengePlayedKey", Plain.Number());
    private static readonly Setting<int> m_EndlessPlayedCount = new("EndlessPlayedKey", Plain.Number());
    private static readonly Setting<int> m_MultiPlayedCount = new("MultiPlayedKey", Plain.Number());
    private static readonly Setting<int> m_MultiWinCount = new("MultiWinKey", Plain.Number());
    private static readonly Setting<int> m_TimeSpentInApp = new("TimeSpentInAppKey", Plain.Number());
    private static readonly Setting<int> m_RewardedWatchedCount = new("RewardedWatchedCountKey", Plain.Number());
    /// <summary>
    /// Flushed on each write, so the count holds even if the game is killed right after.
    /// </summary>
    private static readonly Setting<int> m_NoAdsTotalShowCount = new("KeyNoAdsShowKey", Plain.Number(), flushes: true);
    private static readonly Setting<int> m_RatingsAskedCount = new("RatingsAskedCount", Plain.Number(), flushes: true);
    private static readonly Setting<int> m_LastSelectedChatFilter = new("LastSelectedChatFilterKey", Plain.Number());
    /// <summary>
    /// The default of -1 tells a mode that was never selected from mode 0.
    /// </summary>
    private static readonly Setting<int> m_LastSelectedMode = new("LastSelectedModeKey", Plain.Number(-1));
    private static readonly Setting<int> m_LastSelectedMap = new("LastSelectedMapKey", Plain.Number());
    /// <summary>
    /// ForgetAccount sets this to 0 itself, apart from its loop over the buffered settings.
    /// </summary>
    private static readonly AccountSetting<int> m_Diamonds = new("Diamonds", Plain.Number());
    /// <summary>
    /// Starts at 1, so the first increment on a new device stores 2.
    /// </summary>
    private static readonly Setting<int> m_GantrelLevel = new("GantrelLevel", Plain.Number(1));
    /// <summary>
    /// The key is the bare number 24, next to the numbered keys of the buffered settings, so no
    /// other setting may take it.
    /// </summary>
    private static readonly Setting<int> m_FBConnectProposeCount = new("24", Plain.Number());
    private static readonly Setting<Quality> m_GarageQuality = new("GarageQuality", Plain.Choice(Quality.Low));
    private static readonly Setting<Quality> m_DealerQuality = new("DealerQuality", Plain.Choice(Quality.Low));
    /// <summary>
    /// With nothing stored the login is Custom, for which IsSignInLate is false without looking for
    /// a token.
    /// </summary>
    private static readonly AccountSetting<LoginType> m_LoginType = new("LoginType", Plain.Choice(State.LoginType.Custom));
    /// <summary>
    /// Flushed on each write, so a player whose game is killed doesn't fall back to an earlier
    /// step.
    /// </summary>
    private static readonly Setting<TutorialStep> m_TutorialStep =
        new("TutorialStep", Plain.Choice(State.TutorialStep.Initial), flushes: true);
    private static readonly Setting<SoftTutorialStep> m_SoftTutorialStep =
        new("SoftTutorialStep", Plain.Choice(State.SoftTutorialStep.Race), flushes: true);
    /// <summary>
    /// Null has no number of its own, so it is stored as -1, which is also the default for a
    /// missing value. Writing null gives -1 and reads back as null, while 0 reads back as the first
    /// language.
    /// </summary>
    private static readonly Setting<LanguageSetting?> m_LanguageSetting = new("Language", Plain.Number(-1).As(
        number => number >= 0 ? (LanguageSetting?)number : null, language => (int?)language ?? -1), flushes: true);

    public static int LastRetentionSent { get => m_LastRetentionSent.Value; set => m_LastRetentionSent.Value = value; }

    public static int ChallengePlayedCount { get => m_ChallengePlayedCount.Value; set => m_ChallengePlayedCount.Value = value; }

    public static int EndlessPlayedCount { get => m_EndlessPlayedCount.Value; set => m_EndlessPlayedCount.Value = value; }

    public static int MultiPlayedCount { get => m_MultiPlayedCount.Value; set => m_MultiPlayedCount.Value = value; }

    public static int MultiWinCount { get => m_MultiWinCount.Value; set => m_MultiWinCount.Value = value; }

    /// <summary>
    /// Setting this doesn't flush, so time added since the last flush can be lost if the game is
    /// killed.
    /// </summary>
    public static int TimeSpentInApp { get => m_TimeSpentInApp.Value; set => m_TimeSpentInApp.Value = value; }

    public static int RewardedWatchedCount { get => m_RewardedWatchedCount.Value; set => m_RewardedWatchedCount.Value = value; }

    public static int NoAdsTotalShowCount { get => m_NoAdsTotalShowCount.Value; set => m_NoAdsTotalShowCount.Value = value; }

    public static int RatingsAskedCount { get => m_RatingsAskedCount.Value; set => m_RatingsAskedCount.Value = value; }

    public static int LastSelectedChatFilter
    {
        get => m_LastSelectedChatFilter.Value;
        set => m_LastSelectedChatFilter.Value = value;
    }

    /// <summary>
    /// Can be -1, so check it before using it as an index.
    /// </summary>
    public static int LastSelectedMode { get => m_LastSelectedMode.Value; set => m_LastSelectedMode.Value = value; }

    public static int LastSelectedMap { get => m_LastSelectedMap.Value; set => m_LastSelectedMap.Value = value; }

    /// <summary>The diamonds of a player who is not logged in.</summary>
    public static int Diamonds { get => m_Diamonds.Value; set => m_Diamonds.Value = value; }

    /// <summary>Counts the races started; sent along with events.</summary>
    public static int GantrelLevel { get => m_GantrelLevel.Value; set => m_GantrelLevel.Value = value; }

    public static int FBConnectProposeCount
    {
        get => m_FBConnectProposeCount.Value;
        set => m_FBConnectProposeCount.Value = value;
    }

    public static Quality GarageQuality { get => m_GarageQuality.Value; set => m_GarageQuality.Value = value; }

    public static Quality DealerQuality { get => m_DealerQuality.Value; set => m_DealerQuality.Value = value; }

    /// <summary>
    /// Doesn't flush by itself; ForgetSignIn sets it back to Custom and then calls Save to bring
    /// the change to the disk.
    /// </summary>
    public static LoginType LoginType { get => m_LoginType.Value; set => m_LoginType.Value = value; }

    public static TutorialStep TutorialStep { get => m_TutorialStep.Value; set => m_TutorialStep.Value = value; }

    public static SoftTutorialStep SoftTutorialStep { get => m_SoftTutorialStep.Value; set => m_SoftTutorialStep.Value = value; }

    /// <summary>The language that the player chose, or null.</summary>
    public static LanguageSetting? LanguageSetting { get => m_LanguageSetting.Value; set => m_LanguageSetting.Value = value; }

    /// <summary>
    /// Setting this assigns the value without Choose, the method that saves and tells the handlers;
    /// SettingsManager.SteeringMode is the way to record a player's choice.
    /// </summary>
    public static SteeringMode SteeringMode
    {
        get => PlayerSettings.Steering.Value;
        set => PlayerSettings.Steering.Value = value;
    }

    /// <summary>The player's choice, or the usual unit of their country.</summary>
    public static SpeedUnit SpeedUnit
    {
        // The stored unit counts only once SpeedUnitSet is true. Until then the country decides:
        // GB gives Mph, and a country outside the mile list gives Km.
        get => SpeedUnitSet ? PlayerSettings.SpeedUnit.Value : GetDefaultSpeedUnit();
        set => PlayerSettings.SpeedUnit.Value = value;
    }
}
