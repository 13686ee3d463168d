using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Progression;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race;

/// <summary>A challenge: its clock, its goal and the crashes that it forgives.</summary>
public sealed class Challenge(Course course, Combo combo)
{
    private int m_CheckpointIndex;

    /// <summary>Raised with the index of a passed checkpoint.</summary>
    public event Action<int>? CheckpointPassed;

    /// <summary>Seconds left to reach the goal.</summary>
    public float TimeRemaining { get; private set; }

    public bool TimerRunning { get; private set; } = true;

    /// <summary>Crashes that the player may survive.</summary>
    public int CrashCountMax { get; private set; }

    /// <summary>Whether time or the allowed crashes are used up. Only time can still be revived.</summary>
    public bool IsLost => !TimerRunning || TimeRemaining <= 0;

    private static ChallengeModeLevelData Level => GameManager.CurrentChallengeModeLevel;

    public void Begin()
    {
        TimeRemaining = Level.InitialRemainingTime;
        CrashCountMax = Level.MaxCrashes;
        if (Level.Goal == ChallengeModeLevelGoal.ReachFinish) course.ShowFinish(Level.FinishLine);
        course.ShowCheckpoint(Level.CheckpointDatas.FirstOrDefault());
    }

    /// <summary>Whether the level's goal is reached. A car that slides over the line in its last crash doesn't reach it.</summary>
    public bool IsFinished(GameCar car) => TimerRunning && Level.Goal switch
    {
        ChallengeModeLevelGoal.DoOvertakes => combo.TotalOvertakes >= Level.RequiredOvertakes,
        ChallengeModeLevelGoal.ReachFinish => course.IsFinishReached(car),
        _ => throw new InvalidOperationException($"There is no goal {Level.Goal}."),
    };

    public void CountDown()
    {
        if (TimerRunning) TimeRemaining = MathF.Max(0, TimeRemaining - Clock.Delta);
    }

    public void AddTime(float seconds) => TimeRemaining += seconds;

    /// <summary>Called after the last allowed crash: nothing counts any more until the end.</summary>
    public void StopTimer() => TimerRunning = false;

    /// <summary>True once, when time has run out.</summary>
    public bool TakeTimeOut()
    {
        if (!TimerRunning || TimeRemaining > 0) return false;
        TimerRunning = false;
        return true;
    }

    public void PassCheckpoint(GameCar car)
    {
        if (!course.IsCheckpointReached(car)) return;
        var passed = m_CheckpointIndex++;
        AddTime(Level.CheckpointDatas[passed].Time);
        course.ShowCheckpoint(Level.CheckpointDatas.ElementAtOrDefault(m_CheckpointIndex));
        VibrationManager.Instance?.VibrateCheckpoint();
        CheckpointPassed?.Invoke(passed);
    }

    /// <summary>Adds time to a continued challenge, and one allowed crash if none was left.</summary>
    public void Revive(int crashCount)
    {
        if (Level.LimitedCrashes && crashCount >= CrashCountMax) CrashCountMax++;
        TimerRunning = true;
        TimeRemaining = MathF.Max(TimeRemaining, Level.Goal switch
        {
            ChallengeModeLevelGoal.ReachFinish => OnlineServicePF.ChallengeReviveTimeBonus,
            ChallengeModeLevelGoal.DoOvertakes => OnlineServicePF.ChallengeReviveTimeBonusOvertake,
            _ => 15,
        });
    }
}
