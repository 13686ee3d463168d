using Duneshift.Game.Store;

namespace Duneshift.Game.Telemetry;

/// <summary>What players do on the screens of a race and in the settings.</summary>
public sealed partial class Analytics
{
    public void SendFunnelEventV3(FunnelEventV3 step) => Send($"funnelv3_{(int)step}_{step}");

    public void SendInterstitial() => Send("int_ad_impression");

    public void SendRewardedShown(RewardType reward) => SendRewarded(reward, "impression", "rw_ad_impression");

    public void SendRewardedSkipped(RewardType reward) => SendRewarded(reward, "ad_skipped", "rw_ad_skipped");

    public void SendRewardedGiven(RewardType reward) => SendRewarded(reward, "ad_completed", "rw_ad_completed");

    public void SendEndlessCoin(int overtakeCoins, int distanceCoins, int opposingLaneCoins) =>
        Send("endless_coin", ("overtakes", overtakeCoins), ("distance", distanceCoins), ("opposing_lane", opposingLaneCoins));

    public void SendMultiplierShown(string gameMode, int amount) =>
        Send("multiplier_shown", ("game_mode", gameMode), ("amount", amount));

    public void SendMultiplierUsed() => Send("multiplier_used");

    public void SendMultiplierDismissed() => Send("multiplier_dismissed");

    public void SendTappedEvent(string category) => Send($"{category}_tapped");

    public void SendSettingsOpen() => Send("settingsOpen");

    public void SendControllerChanged(SteeringMode steeringMode) => Send("controllerChanged", ("steeringMode", $"{steeringMode}"));

    public void SendAutothrottleChanged(bool autoThrottle) => Send("autothrottleChanged", ("autothrottle", YesNo(autoThrottle)));

    public void SendTranmissionChanged(bool manual) => Send("tranmissionChanged", ("manual", YesNo(manual)));

    public void SendMirrorsChanged(bool open) => Send("mirrorsChanged", ("manual", YesNo(open)));

    public void SendFlagChanged(bool open) => Send("flagChanged", ("flagOn", YesNo(open)));

    public void SendSpeedUnitChanged(SpeedUnit speedUnit) => Send("speedUnitChanged", ("speedUnit", $"{speedUnit}"));

    public void SendSoundChanged(bool on) => Send("soundChanged", ("soundOn", YesNo(on)));

    public void SendSfxChanged(bool on) => Send("sfxChanged", ("sfxOn", YesNo(on)));

    public void SendLanguageChanged() => Send("languageChanged");

    private static string YesNo(bool value) => value ? "yes" : "no";

    private static void SendRewarded(RewardType reward, string own, string common)
    {
        Send($"rw_{reward}_{own}");
        Send(common, ("source", $"{reward}"));
    }
}
