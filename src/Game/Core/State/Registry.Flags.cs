using Duneshift.Engine.Storage;

namespace Duneshift.Game.Core.State;

public static partial class Registry
{
    public static bool ShowFlag
    {
        get => Flag("ShowFlag", otherwise: true);
        set => Store("ShowFlag", value ? 1 : 0, flush: true);
    }

    public static bool TutorialShown
    {
        get => Flag("TutorialShown");
        set => Store("TutorialShown", value ? 1 : 0, flush: true);
    }

    public static bool SoftCarDealerClicked
    {
        get => Flag("SoftCarDealerClicked");
        set => Store("SoftCarDealerClicked", value ? 1 : 0, flush: true);
    }

    public static bool SoftCarBuyClicked
    {
        get => Flag("SoftCarBuyClicked");
        set => Store("SoftCarBuyClicked", value ? 1 : 0, flush: true);
    }

    public static bool SoftMissionClaimed
    {
        get => Flag("SoftMissionClaimed");
        set => Store("SoftMissionClaimed", value ? 1 : 0, flush: true);
    }

    public static bool SoftUpgradeComplete
    {
        get => Flag("SoftUpgradeComplete");
        set => Store("SoftUpgradeComplete", value ? 1 : 0, flush: true);
    }

    public static bool SoftLobbyReturnSend
    {
        get => Flag("SoftLobbyReturnSend");
        set => Store("SoftLobbyReturnSend", value ? 1 : 0, flush: true);
    }

    public static bool SoftMatchEndSend
    {
        get => Flag("SoftMatchEndSend");
        set => Store("SoftMatchEndSend", value ? 1 : 0, flush: true);
    }

    public static bool OvertakeInfoShown
    {
        get => Flag("OvertakeFirstInfo");
        set => Store("OvertakeFirstInfo", value ? 1 : 0, flush: true);
    }

    public static bool CrashInfoShown
    {
        get => Flag("CrashFirstInfo");
        set => Store("CrashFirstInfo", value ? 1 : 0, flush: true);
    }

    public static bool TimeTrialInfoShown
    {
        get => Flag("TimeTrialFirstInfo");
        set => Store("TimeTrialFirstInfo", value ? 1 : 0, flush: true);
    }

    public static bool MultiBonusAdShown
    {
        get => Flag("KeyMultiBonusAdShown");
        set => Store("KeyMultiBonusAdShown", value ? 1 : 0, flush: true);
    }

    public static bool CustomizationTutorialShown
    {
        get => Flag("KeyCustomizationTutorialShown");
        set => Store("KeyCustomizationTutorialShown", value ? 1 : 0, flush: true);
    }

    public static bool IsFunnelUser
    {
        get => Flag("IsFunnelUser", otherwise: true);
        set => Store("IsFunnelUser", value ? 1 : 0, flush: true);
    }

    /// <summary>The player chose a unit.</summary>
    public static bool SpeedUnitSet
    {
        get => Flag("KeySpeedUnitSet");
        set => Store("KeySpeedUnitSet", value ? 1 : 0);
    }

    public static bool ChatMuted
    {
        get => Flag("ChatMutedKey");
        set => Store("ChatMutedKey", value ? 1 : 0);
    }

    public static bool NewUserDiamondsAnalyticsSent
    {
        get => Flag("NewUserDiamondsAnalyticsSent");
        set => Store("NewUserDiamondsAnalyticsSent", value ? 1 : 0);
    }

    public static bool FriendsOnline
    {
        get => Flag("FriendsOnlineKey", otherwise: true);
        set => Store("FriendsOnlineKey", value ? 1 : 0);
    }

    public static bool FBConnectReturnGaragePropose
    {
        get => Flag("25");
        set => Store("25", value ? 1 : 0);
    }

    public static bool AutoThrottle
    {
        get => Flag("AutoThrottle");
        set => Store("AutoThrottle", value ? 1 : 0);
    }

    public static bool FacebookLinked
    {
        get => Flag("FacebookLinked");
        set => Store("FacebookLinked", value ? 1 : 0);
    }

    public static bool AppleLinked
    {
        get => Flag("AppleLinked");
        set => Store("AppleLinked", value ? 1 : 0);
    }

    /// <summary>The player touched the mirrors' setting.</summary>
    public static bool MirrorsChanged
    {
        get => Flag("MirrorsChanged");
        set => Store("MirrorsChanged", value ? 1 : 0);
    }

    public static bool NitroTutorialShown => Flag("KeyNitroTutorialShown");

    /// <summary>Whether crashes and the like shake the gamepad.</summary>
    public static bool VibrationEnabled
    {
        get => Flag("VibrationPrefKey");
        set => Store("VibrationPrefKey", value ? 1 : 0, flush: true);
    }

    // These last for one run only.
    public static bool IsNoAdsShownInThisRun { get; set; }

    public static bool IsInterShownInThisRun { get; set; }

    public static bool IsFacebookAskInThisRun { get; set; }

    private static bool Flag(string key, bool otherwise = false) => Preferences.GetInt(key, otherwise ? 1 : 0) > 0;
}
