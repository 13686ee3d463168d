/*
 * Sends one funnel event at the start and one at the end of a new player's first race, chosen by
 * game mode. Start and End share the progress kept in the registry: Start moves the step on from
 * Race, and End reports only from the step that follows.
 */
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Race.Interface;

/// <summary>Tells the analytics how far new players come in their first race after the lesson.</summary>
internal static class FirstRaceReport
{
    private static bool IsDue =>
        Config.Instance.GetSoftTutorialActive() && !Registry.TutorialShown && !GameManager.IsTutorial;

    public static void Start()
    {
        if (!IsDue || Registry.SoftTutorialStep != SoftTutorialStep.Race) return;
        Send(FunnelEventV3.pvprace_start, FunnelEventV3.challenge_race_start, FunnelEventV3.endless_race_start);
        // A duel goes straight to CarDealer; other modes pass through Continue, which End turns
        // into CarDealer.
        Registry.SoftTutorialStep = GameManager.IsDuel ? SoftTutorialStep.CarDealer : SoftTutorialStep.Continue;
    }

    public static void End()
    {
        if (!IsDue) return;
        if (Registry.SoftTutorialStep == SoftTutorialStep.Continue) Registry.SoftTutorialStep = SoftTutorialStep.CarDealer;
        if (Registry.SoftTutorialStep != SoftTutorialStep.CarDealer || Registry.SoftMatchEndSend) return;
        Send(FunnelEventV3.pvprace_end, FunnelEventV3.challenge_race_end, FunnelEventV3.endless_race_end);
        // The step stays at CarDealer, so this flag is what keeps later races from reporting an
        // end again.
        Registry.SoftMatchEndSend = true;
    }

    private static void Send(FunnelEventV3 duel, FunnelEventV3 challenge, FunnelEventV3 endless) => Analytics.Instance.SendFunnelEventV3(
        GameManager.IsDuel ? duel : GameManager.IsChallenge ? challenge : endless);
}
