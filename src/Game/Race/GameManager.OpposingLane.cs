using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Core;

namespace Duneshift.Game.Race;

/// <summary>Driving against the traffic: the longer a streak lasts, the more each second of it brings.</summary>
public sealed partial class GameManager
{
    private const float LeastSpeedForOpposingLane = 100;
    private const float MostPointsPerSecond = 30;

    private Masked<float> m_OpposingLaneDuration;
    private float m_PreviousOpposingLaneDuration;
    private float m_TotalCurrentOpposingLaneScore;
    private bool m_InOpposingLane;
    private float m_OpposingLaneLeftTime;

    /// <summary>Seconds of the current streak.</summary>
    public float OpposingLaneDuration => m_OpposingLaneDuration;

    /// <summary>Seconds of all finished streaks of this race.</summary>
    public float TotalOpposingLaneDuration { get; private set; }

    /// <summary>Points of the current streak; they reach the score when it ends.</summary>
    public int TotalCurrentOpposingLaneScore => (int)m_TotalCurrentOpposingLaneScore;

    public int LastTotalCurrentOpposingLaneScore { get; private set; }

    /// <summary>Points of all finished streaks of this race.</summary>
    public int SessionOpposingLaneScore { get; private set; }

    /// <summary>Seconds left to return before the streak is over.</summary>
    public float OpposingThresholdRemainingTime => OpposingLaneDuration <= 0
        ? 0
        : MathF.Max(0, m_OpposingLaneLeftTime + OnlineServicePF.OpposingLaneThresholdSeconds - (float)Clock.Now);

    public float OpposingThresholdRemainingTimeNormalized =>
        OpposingThresholdRemainingTime / OnlineServicePF.OpposingLaneThresholdSeconds;

    public void StartOpposingLane() => OpposingLaneStarted?.Invoke();

    public int GetUserLaneIndex() => Map == null || UserCar == null ? 0 : Map.Lanes.GetNearestValueIndex(UserCar.Position.X);

    public void HandleOpposingLane()
    {
        if (RaceState != EnRaceState.Running || Map == null || UserCar == null) return;
        var isIn = Map.LaneDirections[GetUserLaneIndex()] < 0 && UserCar.ForwardSpeedKmh >= LeastSpeedForOpposingLane;
        if (isIn) DriveInOpposingLane();
        else if (m_InOpposingLane) LeaveOpposingLane();
        m_InOpposingLane = isIn;

        if (!isIn && OpposingLaneDuration > 0
            && Clock.Now - m_OpposingLaneLeftTime > OnlineServicePF.OpposingLaneThresholdSeconds)
            FinishOpposingLane(instantScore: false);
        CalculateCurrentOpposingLaneScore();
    }

    public void CalculateCurrentOpposingLaneScore()
    {
        var duration = OpposingLaneDuration;
        m_TotalCurrentOpposingLaneScore +=
            MathF.Min(duration, MostPointsPerSecond) * (duration - m_PreviousOpposingLaneDuration);
        m_PreviousOpposingLaneDuration = duration;
    }

    /// <summary>Closes the streak and books its points, at once after a crash.</summary>
    public void FinishOpposingLane(bool instantScore)
    {
        var points = TotalCurrentOpposingLaneScore;
        TotalOpposingLaneDuration += OpposingLaneDuration;
        if (instantScore) UpdateScore(Score + points);
        else AddScoreSoon(points);
        LastTotalCurrentOpposingLaneScore = points;
        SessionOpposingLaneScore += points;
        m_TotalCurrentOpposingLaneScore = 0;
        m_OpposingLaneDuration = 0;
        m_PreviousOpposingLaneDuration = 0;
        m_InOpposingLane = false;
        OpposingLaneFinished?.Invoke();
    }

    private void DriveInOpposingLane()
    {
        if (!m_InOpposingLane)
        {
            StartOpposingLane();
            OpposingLaneEntered?.Invoke();
        }

        if (!IsCrashCamActive) m_OpposingLaneDuration = OpposingLaneDuration + Clock.Delta;
    }

    private void LeaveOpposingLane()
    {
        m_OpposingLaneLeftTime = (float)Clock.Now;
        OpposingLaneLeft?.Invoke();
    }
}
