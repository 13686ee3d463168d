/*
 * Chooses the tutorial, hint or goal text for a race and reports a new player's first race to
 * analytics. ReportRaceStart and ReportRaceEnd share the saved SoftTutorialStep: the start moves
 * it on from Race, and the end sends its event only once it has reached CarDealer. IsFirstRaceTold
 * guards both and tells them which kind of race it is.
 */
using Duneshift.Game.Core;
using Duneshift.Game.Menus;
using Duneshift.Game.Progression;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Race.Interface;

/// <summary>What the race teaches, and how far new players come.</summary>
public sealed partial class IngameUI
{
    /// <summary>The first race teaches to drive; later ones give a hint where a control is new.</summary>
    private void ShowLessons()
    {
        if (IsSingle(EnSinglePlayerMode.Tutorial))
        {
            TutorialRadarPanel.InitPanel();
            TutorialPanel.StartTutorial();
        }
        else if (TutorialManager.Instance.IsTiltTutorialActive())
        {
            // One hint at most is shown per call, and the tilt hint goes before the one for auto
            // throttle.
            TutorialPanel.ShowTiltTutorial();
        }
        else if (TutorialManager.Instance.IsAutoThrottleTutorialActive())
        {
            TutorialPanel.ShowAutoThrottleTutorial();
        }
    }

    private void EndLessons()
    {
        TutorialRadarPanel.Shown = false;
        // Only the initial step moves on, so repeating the tutorial race can't set back later
        // progress.
        if (Registry.TutorialStep == TutorialStep.Initial) Registry.TutorialStep = TutorialStep.LobbyMission;
        TutorialSinglePanel.OpenPanel();
        // The coins start from the text's position on the panel opened just above. Without a race
        // the amount is 0 and Animate returns at once.
        Animate(true, TutorialSinglePanel.CoinsText, Race?.SessionTotalMoney ?? 0);
        TutorialPanel.ProgressTutorial();
    }

    /// <summary>Tells what a challenge is about, with more words the first time.</summary>
    private void ShowGoal()
    {
        if (!IsSingle(EnSinglePlayerMode.Challenge)) return;
        var key = GameManager.CurrentChallengeModeLevel.GetChallengeLevelType() switch
        {
            ChallengeLevelType.Overtake => Registry.OvertakeInfoShown ? "ID_OvertakeChallengeText" : "ID_OvertakeFirst",
            ChallengeLevelType.NoCrash => Registry.CrashInfoShown ? "ID_CrashText" : "ID_CrashFirst",
            _ => Registry.TimeTrialInfoShown ? "ID_TimeTrialText" : "ID_TimeTrialFirst",
        };
        ShowRaceInfo(key, 3);
    }

    private static void ReportRaceStart()
    {
        if (!IsFirstRaceTold(out var isMulti, out var isChallenge) || Registry.SoftTutorialStep != SoftTutorialStep.Race) return;
        Analytics.Instance.SendFunnelEventV3(
            isMulti ? FunnelEventV3.pvprace_start : isChallenge ? FunnelEventV3.challenge_race_start : FunnelEventV3.endless_race_start);
        // Leaving Race keeps the start event from being sent again. A multiplayer race goes
        // straight to CarDealer, others pass through Continue.
        Registry.SoftTutorialStep = isMulti ? SoftTutorialStep.CarDealer : SoftTutorialStep.Continue;
    }

    private static void ReportRaceEnd()
    {
        if (!IsFirstRaceTold(out var isMulti, out var isChallenge)) return;
        if (Registry.SoftTutorialStep == SoftTutorialStep.Continue) Registry.SoftTutorialStep = SoftTutorialStep.CarDealer;
        // The step stays at CarDealer after this, so the saved flag is what stops a second end
        // event.
        if (Registry.SoftTutorialStep != SoftTutorialStep.CarDealer || Registry.SoftMatchEndSend) return;
        Analytics.Instance.SendFunnelEventV3(
            isMulti ? FunnelEventV3.pvprace_end : isChallenge ? FunnelEventV3.challenge_race_end : FunnelEventV3.endless_race_end);
        Registry.SoftMatchEndSend = true;
    }

    private static bool IsFirstRaceTold(out bool isMulti, out bool isChallenge)
    {
        // Both are set even when the answer is false. Callers test isMulti first, then
        // isChallenge, and take anything else as endless.
        isMulti = GameManager.GameMode == EnGameMode.Multi;
        isChallenge = IsSingle(EnSinglePlayerMode.Challenge);
        return Config.Instance.GetSoftTutorialActive() && !Registry.TutorialShown && !IsSingle(EnSinglePlayerMode.Tutorial);
    }
}
