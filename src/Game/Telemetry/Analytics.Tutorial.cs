
/*
 * Reports how far a new player gets in the guided tour, through Send and thus to both the
 * publisher's and the mobile reports.
 */
namespace Duneshift.Game.Telemetry;

public sealed partial class Analytics
{
    private bool m_TutorialSkipSent;

    public void SendFunnelEventV2(FunnelEventV2 step)
    {
        // Silent once the tutorial is completed. Otherwise intro_end, for example, is sent as
        // funnelv2_20_intro_end.
        if (Registry.TutorialStep != TutorialStep.Completed) Send($"funnelv2_{(int)step}_{step}");
    }

    /// <summary>The player turned out to be an old one; told once.</summary>
    public void SendTutorialSkippedByLogin()
    {
        if (m_TutorialSkipSent) return;
        m_TutorialSkipSent = true;
        Send("tutorialSkippedByLogin");
    }

    public void SendTiltTutorialOpen() => Send("tiltTutorialOpen");

    public void SendTiltTutorialClose() => Send("tiltTutorialClose");

    public void SendAutothrottleTutorialOpen() => Send("autothrottleTutorialOpen");

    public void SendAutothrottleTutorialClose() => Send("autothrottleTutorialClose");
}
