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

    /// <summary>Sums on their way, the earliest first. Each arrives by itself, like its display.</summary>
    private readonly Queue<(Masked<int> Points, DelayedCall Arrival)> m_Coming = new();

    private Masked<int> m_Score;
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
        if (points != 0) m_Coming.Enqueue((points, Timers.AfterReal(Delay, () => Add(m_Coming.Dequeue().Points), race)));
    }

    /// <summary>Adds the points that are still on their way.</summary>
    public void Settle()
    {
        while (m_Coming.TryDequeue(out var sum))
        {
            sum.Arrival.Cancel();
            Add(sum.Points);
        }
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
