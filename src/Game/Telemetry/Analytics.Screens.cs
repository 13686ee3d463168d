/*
 * Turns moments in the interface into named reports. Plain events pass a fixed name to Send, which
 * writes to both the publisher's reports and the mobile ones, while the intro events use Mobile
 * and reach only the latter. Settings travel as text parameters, with booleans turned into yes or
 * no by YesNo. Events about rewarded videos share SendRewarded, and a completed video also raises
 * a saved count in Registry.
 */
using Duneshift.Game.Store;

namespace Duneshift.Game.Telemetry;

/// <summary>Events about buttons, choices and videos.</summary>
public sealed partial class Analytics
{
    /// <summary>The offer for new players arrived in time. The duration isn't reported.</summary>
    public void SendIntroRecv(int milliSeconds) => Mobile("introRecv");

    public void SendIntroNoRecv() => Mobile("introNoRecv");

    public void SendIntroRecvAlready() => Mobile("introRecvAlready");

    /// <summary>
    /// Kept in memory only, so it limits the report to once per instance, not once per player.
    /// </summary>
    private bool m_TutorialSkipSent;

    public void SendInterstitial() => Send("int_ad_impression");

    public void SendRewardedShown(RewardType reward) => SendRewarded(reward, "impression");

    public void SendRewardedSkipped(RewardType reward) => SendRewarded(reward, "ad_skipped");

    public void SendRewardedGiven(RewardType reward)
    {
        SendRewarded(reward, "ad_completed");
        // Raised before the check below, so that the check counts this video too: after four
        // earlier ones it gets 5.
        Registry.RewardedWatchedCount++;
        Registry.Save();
        SendIfReached("rewarded_watched_", Registry.RewardedWatchedCount, m_VideosWatched);
    }

    /// <param name="source">The screen from which the player came, if there are several.</param>
    public void SendTappedEvent(string category, string source = "")
    {
        // An empty source is left out instead of being sent as an empty parameter. Null isn't
        // accepted, as reading its length would throw.
        if (source.Length > 0) Send(category + "_tapped", ("source", source));
        else Send(category + "_tapped");
    }

    /// <summary>
    /// The rating goes out twice, as text and as a number: four stars give "4" in stars and 4 in
    /// starsNumeric.
    /// </summary>
    public void SendRated(int stars) => Send("rated", ("stars", $"{stars}"), ("starsNumeric", stars));

    /// <summary>The player was asked for a rating and declined.</summary>
    public void SendRateCanceled() => Send("rateCanceled");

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

    public void SendTiltTutorialOpen() => Send("tiltTutorialOpen");

    public void SendTiltTutorialClose() => Send("tiltTutorialClose");

    public void SendAutothrottleTutorialOpen() => Send("autothrottleTutorialOpen");

    public void SendAutothrottleTutorialClose() => Send("autothrottleTutorialClose");

    /// <summary>Reports once that the player already had an account and skips the tutorial.</summary>
    public void SendTutorialSkippedByLogin()
    {
        if (m_TutorialSkipSent) return;
        m_TutorialSkipSent = true;
        Send("tutorialSkippedByLogin");
    }

    /// <summary>
    /// Sends two events for each step: one with the reward in its name, and one shared by all
    /// rewards that has it as the source. The shared name of an impression gets an extra "ad_",
    /// which the other steps already contain: "impression" gives rw_ad_impression, "ad_skipped"
    /// gives rw_ad_skipped.
    /// </summary>
    private void SendRewarded(RewardType reward, string step)
    {
        Send($"rw_{reward}_{step}");
        Send(step == "impression" ? "rw_ad_impression" : "rw_" + step, ("source", $"{reward}"));
    }
}
