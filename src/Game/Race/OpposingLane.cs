using Duneshift.Engine.Time;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Race;

/// <summary>Driving against the traffic: the longer a streak lasts, the more each second of it brings.</summary>
public sealed class OpposingLane(RaceScore score)
{
    /// <summary>In km/h. Slower driving against the traffic doesn't count.</summary>
    public const float LeastSpeed = 100;

    private const float MostPointsPerSecond = 30;

    private Masked<float> m_OpposingLaneDuration;
    private float m_PreviousOpposingLaneDuration;
    private float m_TotalCurrentOpposingLaneScore;
    private bool m_InOpposingLane;
    private float m_OpposingLaneLeftTime;

    public event Action? Started;

    public event Action? Entered;

    public event Action? Left;

    public event Action? Finished;

    /// <summary>Seconds of the current streak.</summary>
    public float Duration => m_OpposingLaneDuration;

    /// <summary>Seconds of all finished streaks of this race.</summary>
    public float TotalDuration { get; private set; }

    /// <summary>Points of the current streak; they reach the score when it ends.</summary>
    public int CurrentScore => (int)m_TotalCurrentOpposingLaneScore;

    public int LastScore { get; private set; }

    /// <summary>Points of all finished streaks of this race.</summary>
    public int SessionScore { get; private set; }

    /// <summary>Seconds left to return before the streak is over.</summary>
    public float RemainingTime => Duration <= 0
        ? 0
        : MathF.Max(0, m_OpposingLaneLeftTime + OnlineServicePF.OpposingLaneThresholdSeconds - (float)Clock.Now);

    /// <param name="direction">The direction of the car's lane; negative for oncoming traffic.</param>
    public void Update(int direction, float speedKmh)
    {
        var isIn = direction < 0 && speedKmh >= LeastSpeed;
        if (isIn && !m_InOpposingLane) Enter();
        else if (!isIn && m_InOpposingLane) Leave();
        m_InOpposingLane = isIn;

        if (isIn) m_OpposingLaneDuration = Duration + Clock.Delta;
        if (!isIn && Duration > 0 && Clock.Now - m_OpposingLaneLeftTime > OnlineServicePF.OpposingLaneThresholdSeconds)
            Finish(instantScore: false);
        ScoreStreak();
    }

    /// <summary>Ends the streak and adds its points to the score, at once after a crash.</summary>
    public void Finish(bool instantScore)
    {
        var points = CurrentScore;
        TotalDuration += Duration;
        if (instantScore) score.Add(points);
        else score.AddSoon(points);
        LastScore = points;
        SessionScore += points;
        m_TotalCurrentOpposingLaneScore = 0;
        m_OpposingLaneDuration = 0;
        m_PreviousOpposingLaneDuration = 0;
        m_InOpposingLane = false;
        Finished?.Invoke();
    }

    private void Enter()
    {
        Started?.Invoke();
        Entered?.Invoke();
    }

    private void Leave()
    {
        m_OpposingLaneLeftTime = (float)Clock.Now;
        Left?.Invoke();
    }

    private void ScoreStreak()
    {
        var duration = Duration;
        m_TotalCurrentOpposingLaneScore +=
            MathF.Min(duration, MostPointsPerSecond) * (duration - m_PreviousOpposingLaneDuration);
        m_PreviousOpposingLaneDuration = duration;
    }
}
