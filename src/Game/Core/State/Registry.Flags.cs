/*
 * Gives the game simple yes-or-no properties for what it remembers about the player: hints seen,
 * steps reported, accounts linked. Most properties pass straight through to a private setting,
 * which pairs a storage key with the form Plain.Flag, written as 1 or 0. Three of them use the
 * settings in PlayerSettings instead, and the last three live in memory only. The settings here
 * are created as Setting or AccountSetting, not as BufferedSetting, so they don't join the list
 * that BufferedSetting fills for saving together.
 */
namespace Duneshift.Game.Core.State;

public static partial class Registry
{
    /// <summary>
    /// Plain.Flag() reads as false when the text isn't a number, so a hint counts as not yet shown.
    /// Any number above 0 reads as true.
    /// </summary>
    private static readonly Setting<bool> m_TutorialShown = new("TutorialShown", Plain.Flag(), flushes: true);
    private static readonly Setting<bool> m_SoftCarDealerClicked = new("SoftCarDealerClicked", Plain.Flag(), flushes: true);
    private static readonly Setting<bool> m_SoftCarBuyClicked = new("SoftCarBuyClicked", Plain.Flag(), flushes: true);
    private static readonly Setting<bool> m_SoftMissionClaimed = new("SoftMissionClaimed", Plain.Flag(), flushes: true);
    private static readonly Setting<bool> m_SoftUpgradeComplete = new("SoftUpgradeComplete", Plain.Flag(), flushes: true);
    private static readonly Setting<bool> m_SoftLobbyReturnSend = new("SoftLobbyReturnSend", Plain.Flag(), flushes: true);
    private static readonly Setting<bool> m_SoftMatchEndSend = new("SoftMatchEndSend", Plain.Flag(), flushes: true);
    /// <summary>
    /// The key differs from the field's name here and in several settings below. Values are found
    /// by the key, so fields can be renamed freely, but a changed key loses what was stored.
    /// </summary>
    private static readonly Setting<bool> m_OvertakeInfoShown = new("OvertakeFirstInfo", Plain.Flag(), flushes: true);
    private static readonly Setting<bool> m_SlowPassExplained = new("SlowPassExplained", Plain.Flag(), flushes: true);
    private static readonly Setting<bool> m_CrashInfoShown = new("CrashFirstInfo", Plain.Flag(), flushes: true);
    private static readonly Setting<bool> m_TimeTrialInfoShown = new("TimeTrialFirstInfo", Plain.Flag(), flushes: true);
    private static readonly Setting<bool> m_NitroTutorialShown = new("KeyNitroTutorialShown", Plain.Flag());
    private static readonly Setting<bool> m_MultiBonusAdShown = new("KeyMultiBonusAdShown", Plain.Flag(), flushes: true);
    private static readonly Setting<bool> m_CustomizationTutorialShown =
        new("KeyCustomizationTutorialShown", Plain.Flag(), flushes: true);
    /// <summary>
    /// Plain.Flag(true) turns the default round: the player counts as a funnel user until false is
    /// stored.
    /// </summary>
    private static readonly Setting<bool> m_IsFunnelUser = new("IsFunnelUser", Plain.Flag(true), flushes: true);
    private static readonly Setting<bool> m_SpeedUnitSet = new("KeySpeedUnitSet", Plain.Flag());
    private static readonly Setting<bool> m_ChatMuted = new("ChatMutedKey", Plain.Flag());
    private static readonly Setting<bool> m_NewUserDiamondsAnalyticsSent = new("NewUserDiamondsAnalyticsSent", Plain.Flag());
    /// <summary>
    /// Starts as true, unlike most flags here, so only a stored 0 turns it off.
    /// </summary>
    private static readonly Setting<bool> m_FriendsOnline = new("FriendsOnlineKey", Plain.Flag(true));
    /// <summary>
    /// PlayerSettings also has keys that are bare numbers, such as "10" and "15", so a new setting
    /// mustn't take one that is in use.
    /// </summary>
    private static readonly Setting<bool> m_FBConnectReturnGaragePropose = new("25", Plain.Flag());
    /// <summary>
    /// An AccountSetting passes its key through KeyHere each time the key is asked for, so a link
    /// made with one account isn't taken for that of another. A plain Setting would share one value
    /// between them.
    /// </summary>
    private static readonly AccountSetting<bool> m_FacebookLinked = new("FacebookLinked", Plain.Flag());
    private static readonly AccountSetting<bool> m_AppleLinked = new("AppleLinked", Plain.Flag());
    private static readonly Setting<bool> m_MirrorsChanged = new("MirrorsChanged", Plain.Flag());

    /// <summary>
    /// The setting itself is in PlayerSettings, so the settings' page and this property work on one
    /// object. A second setting with the same key here would have to be kept in step with it.
    /// </summary>
    public static bool ShowFlag { get => PlayerSettings.ShowFlag.Value; set => PlayerSettings.ShowFlag.Value = value; }

    public static bool AutoThrottle
    {
        get => PlayerSettings.AutoThrottle.Value;
        set => PlayerSettings.AutoThrottle.Value = value;
    }

    public static bool VibrationEnabled { get => PlayerSettings.Vibration.Value; set => PlayerSettings.Vibration.Value = value; }

    public static bool TutorialShown { get => m_TutorialShown.Value; set => m_TutorialShown.Value = value; }

    public static bool SoftCarDealerClicked { get => m_SoftCarDealerClicked.Value; set => m_SoftCarDealerClicked.Value = value; }

    public static bool SoftCarBuyClicked { get => m_SoftCarBuyClicked.Value; set => m_SoftCarBuyClicked.Value = value; }

    public static bool SoftMissionClaimed { get => m_SoftMissionClaimed.Value; set => m_SoftMissionClaimed.Value = value; }

    public static bool SoftUpgradeComplete { get => m_SoftUpgradeComplete.Value; set => m_SoftUpgradeComplete.Value = value; }

    public static bool SoftLobbyReturnSend { get => m_SoftLobbyReturnSend.Value; set => m_SoftLobbyReturnSend.Value = value; }

    public static bool SoftMatchEndSend { get => m_SoftMatchEndSend.Value; set => m_SoftMatchEndSend.Value = value; }

    public static bool OvertakeInfoShown { get => m_OvertakeInfoShown.Value; set => m_OvertakeInfoShown.Value = value; }

    /// <summary>Whether the player knows that overtakes only count from a certain speed on.</summary>
    public static bool SlowPassExplained { get => m_SlowPassExplained.Value; set => m_SlowPassExplained.Value = value; }

    public static bool CrashInfoShown { get => m_CrashInfoShown.Value; set => m_CrashInfoShown.Value = value; }

    public static bool TimeTrialInfoShown { get => m_TimeTrialInfoShown.Value; set => m_TimeTrialInfoShown.Value = value; }

    /// <summary>
    /// Has no setter, so code outside Registry can only read it; a change must go through the
    /// private setting within this class.
    /// </summary>
    public static bool NitroTutorialShown => m_NitroTutorialShown.Value;

    public static bool MultiBonusAdShown { get => m_MultiBonusAdShown.Value; set => m_MultiBonusAdShown.Value = value; }

    public static bool CustomizationTutorialShown
    {
        get => m_CustomizationTutorialShown.Value;
        set => m_CustomizationTutorialShown.Value = value;
    }

    public static bool IsFunnelUser { get => m_IsFunnelUser.Value; set => m_IsFunnelUser.Value = value; }

    /// <summary>Whether the player chose a unit.</summary>
    public static bool SpeedUnitSet { get => m_SpeedUnitSet.Value; set => m_SpeedUnitSet.Value = value; }

    public static bool ChatMuted { get => m_ChatMuted.Value; set => m_ChatMuted.Value = value; }

    public static bool NewUserDiamondsAnalyticsSent
    {
        get => m_NewUserDiamondsAnalyticsSent.Value;
        set => m_NewUserDiamondsAnalyticsSent.Value = value;
    }

    public static bool FriendsOnline { get => m_FriendsOnline.Value; set => m_FriendsOnline.Value = value; }

    public static bool FBConnectReturnGaragePropose
    {
        get => m_FBConnectReturnGaragePropose.Value;
        set => m_FBConnectReturnGaragePropose.Value = value;
    }

    /// <summary>
    /// Reads and writes under the key of the present account, so the answer can change after a
    /// switch of account or server without anyone setting it.
    /// </summary>
    public static bool FacebookLinked { get => m_FacebookLinked.Value; set => m_FacebookLinked.Value = value; }

    public static bool AppleLinked { get => m_AppleLinked.Value; set => m_AppleLinked.Value = value; }

    /// <summary>Whether the player ever changed the mirrors' setting.</summary>
    public static bool MirrorsChanged { get => m_MirrorsChanged.Value; set => m_MirrorsChanged.Value = value; }

    // Not stored: reset when the game restarts.
    public static bool IsNoAdsShownInThisRun { get; set; }

    /// <summary>
    /// An ordinary property without a key: it is false until set, and setting it writes nothing to
    /// the device.
    /// </summary>
    public static bool IsInterShownInThisRun { get; set; }

    public static bool IsFacebookAskInThisRun { get; set; }
}
