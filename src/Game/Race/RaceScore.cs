using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race;

/// <summary>The points of a race, including those for distance.</summary>
public sealed class RaceScore(IRoutineOwner race)
{
    private const float DistanceStep = 20;
    private const float LeastSpeedForDistance = 60;

    /// <summary>Real seconds until earned points reach the score, so that their display has time to fly there.</summary>
    private const float Delay = 0.5f;

    private Masked<int> m_Score;
    private Masked<int> m_Coming;
    private int mPreviousDistanceCheckForScore;

    public event Action<int>? Changed;

    public int Points => m_Score;

    /// <summary>What each point is worth on this road.</summary>
    public float Factor { get; set; } = 1;

    public void Set(int points)
    {
        m_Score = points;
        Changed?.Invoke(points);
    }

    public void Add(int points) => Set(Points + points);

    public void AddSoon(int points)
    {
        m_Coming += points;
        Timers.AfterReal(Delay, Settle, race);
    }

    /// <summary>Adds the points that are still on their way.</summary>
    public void Settle()
    {
        if (m_Coming == 0) return;
        var points = m_Coming;
        m_Coming = 0;
        Add(points);
    }

    /// <summary>Distance is counted from here on.</summary>
    public void StartMeasuring() => mPreviousDistanceCheckForScore = 0;

    public void PayDistance(GameCar car)
    {
        if (car.ForwardSpeedKmh < LeastSpeedForDistance) return;
        if (car.DistanceM - mPreviousDistanceCheckForScore < DistanceStep) return;
        Add((int)Factor);
        mPreviousDistanceCheckForScore = (int)car.DistanceM;
    }
}
