/*
 * StartSingleGame resets score, time and state and runs Start as a routine; BeginCountdown runs
 * the same routine for two players. Start waits through CountDown or for a single frame, then
 * marks the start time and lets ResumeGame turn the state to Running. EnterCockpit stands apart
 * from the routine: Advance calls it frame after frame, and it acts once.
 */
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Race.Duels;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race;

/// <summary>From cars on the road to a running race.</summary>
public sealed partial class GameManager
{
    private bool m_IsInCockpit;

    public void StartSingleGame()
    {
        UpdateScore(0);
        Cameras.ShowCrash(false);
        TimeResume();
        // Has to be set before Start runs, which gives up after its wait in any other state.
        ChangeState(EnRaceState.Preparing);
        if (IsChallenge)
        {
            UserCar?.EnableFirstPersonComponents();
            Cameras.Change(UserCar?.VirtualCam, 0);
            Weather = CurrentChallengeModeLevel.Weather;
        }

        StartRoutine(Start(withCountdown: IsChallenge));
    }

    /// <summary>Marks this moment as the start.</summary>
    public void StartRace()
    {
        StartTime = (float)Clock.Now;
        FinishTime = 0;
        m_Score.StartMeasuring();
        UserCar?.PrepareStart();
        QualityManager.Instance?.RestartFpsTimer();
    }

    /// <summary>Both players are ready.</summary>
    internal void BeginCountdown() => StartRoutine(Start(withCountdown: true));

    private IEnumerator<Wait?> Start(bool withCountdown)
    {
        CountdownStarted = true;
        if (withCountdown)
        {
            foreach (var wait in CountDown()) yield return wait;
        }
        else
        {
            SecondsToStart = 0;
            Cameras.Change(UserCar?.VirtualCam, 0);
            yield return null;
        }

        // An opponent who left during the countdown has already ended the race.
        if (RaceState != EnRaceState.Preparing) yield break;
        // ResumeGame comes last, so that the start time and score are in place when the state
        // turns to Running.
        m_Duel?.Begin();
        ConsumePowerUps();
        StartRace();
        ResumeGame();
    }

    private IEnumerable<Wait?> CountDown()
    {
        SecondsToStart = StartCountdownSeconds;
        var isEntering = false;
        // A race that is over ends the wait early, and Start then stops at its state check.
        while (SecondsToStart > -0.01f && !IsOver)
        {
            if (!isEntering && SecondsToStart <= EnterCarToSecondsStart)
            {
                isEntering = true;
                ActivatePowerUps();
                if (UserCar != null) m_Duel?.LeaveGrid(UserCar);
            }

            if (RaceState != EnRaceState.Paused) SecondsToStart -= Clock.Delta;
            yield return null;
        }
    }

    /// <summary>Once, as the camera enters the car: from outside, the cockpit looks like half a car.</summary>
    private void EnterCockpit(GameCar car)
    {
        // While the duel's camera is outside, the flag stays unset, so a later frame tries again.
        if (m_IsInCockpit || m_Duel is { IsCameraOutside: true }) return;
        m_IsInCockpit = true;
        car.EnableFirstPersonComponents();
        OpponentCar?.ShowNiceCar(false);
        // Other races have switched to this camera already, in StartSingleGame or Start.
        if (m_Duel != null) Cameras.Change(car.VirtualCam, StartGrid.SecondsToSeat);
    }
}
