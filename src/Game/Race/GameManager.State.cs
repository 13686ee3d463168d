using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Race;

/// <summary>The race's state, and the two ways to hold it.</summary>
public sealed partial class GameManager
{
    public EnRaceState RaceState { get; private set; }

    /// <summary>The game stands still while an offer or a video is shown, although the race counts as running.</summary>
    public bool IsFakePaused { get; private set; }

    /// <summary>What is left of the countdown.</summary>
    public float SecondsToStart { get; private set; } = StartCountdownSeconds;

    public bool CountdownStarted { get; private set; }

    /// <summary>Physics steps of running race; two racers compare their states by it.</summary>
    public ushort RaceFrameCount { get; private set; }

    public float StartTime { get; private set; }

    public float FinishTime { get; private set; }

    internal bool IsRunning => RaceState == EnRaceState.Running;

    public bool IsOver => RaceState is EnRaceState.Finished or EnRaceState.PostFinished;

    public bool IsPausable() => IsRunning;

    public bool PauseGame()
    {
        if (!IsRunning || IsFakePaused) return false;
        HoldTime();
        ChangeState(EnRaceState.Paused);
        return true;
    }

    public void ResumeGame()
    {
        if (IsFakePaused) return;
        UserCar?.EnableFirstPersonComponents();
        OpponentCar?.ShowNiceCar(false);
        ReleaseTime();
        ChangeState(EnRaceState.Running);
    }

    public void PauseFake()
    {
        HoldTime();
        IsFakePaused = true;
        // A horn may play for ten seconds. Its rest would be heard after the offer, though nobody has pressed it then.
        UserCar?.HornSound.OrNone()?.Stop();
    }

    public void ResumeFake()
    {
        ReleaseTime();
        IsFakePaused = false;
        if (IsChallenge) m_Challenge.Revive(CrashCount);
    }

    public void TimePause() => Clock.Scale = 0;

    public void TimeResume() => Clock.Scale = 1;

    private void HoldTime()
    {
        TimePause();
        Mixer.Paused = true;
    }

    private void ReleaseTime()
    {
        TimeResume();
        Mixer.Paused = false;
    }

    private void ChangeState(EnRaceState state)
    {
        RaceState = state;
        GameStateChanged?.Invoke();
    }
}
