using Duneshift.Engine;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Race;
using Duneshift.Game.Vehicles;

namespace Duneshift.Benchmarks.Driving;

/// <summary>
/// Drives like an average player: at full throttle and early into the free space, but with a human reaction time, misjudged
/// distances and moments of distraction.
/// </summary>
[Order(-20)]
internal sealed class AverageDriver : Component
{
    private const int FramesBetweenLooks = 6;
    private const float Reaction = 0.15f;
    private const float SecondsBetweenLapses = 12;
    private const float LapseSeconds = 0.4f;

    /// <summary>The largest relative error in the estimate of a distance.</summary>
    private const float Misjudgement = 0.05f;

    /// <summary>Deviation in metres that the driver doesn't correct.</summary>
    private const float Unsteadiness = 0.06f;

    private readonly Dictionary<BoxCollider, float> m_Misjudged = [];
    private readonly Queue<(double Time, RoadAhead.Way Way)> m_Decided = [];
    private RoadAhead? m_Road;
    private RoadAhead.Way? m_Way;
    private float m_Wish;
    private float m_NextLapse = SecondsBetweenLapses / 2;

    protected override void OnFrame()
    {
        if (GameManager.Instance is not { IsRunning: true, UserCar: { } car, Map: { } map }) return;
        if (m_Road == null) (m_Road, m_Wish) = (new RoadAhead(map), car.Position.X);
        if (Clock.Frame % FramesBetweenLooks == 0 && !IsLookingAway())
        {
            m_Road.Look(car, Misjudge);
            var way = m_Road.FindBest(car, m_Wish);
            m_Wish = way.Place;
            m_Decided.Enqueue((Clock.Now, way));
        }

        while (m_Decided.TryPeek(out var next) && next.Time <= Clock.Now - Reaction) m_Way = m_Decided.Dequeue().Way;
        if (m_Way is { } decided) Drive(car, decided);
    }

    private static void Drive(GameCar car, RoadAhead.Way way)
    {
        // Steers back early, since the car still moves sideways.
        var off = way.Place - car.Position.X - (car.VehicleControl?.SideSpeedMs ?? 0) * 0.3f;
        if (off > Unsteadiness) car.TakeInputRight();
        else if (off < -Unsteadiness) car.TakeInputLeft();

        if (way.MustBrake)
        {
            car.TakeInputBrake();
            return;
        }

        car.TakeInputThrottle();
        car.TakeInputNitro();
    }

    /// <summary>The error for a car, which stays the same.</summary>
    private float Misjudge(BoxCollider box)
    {
        if (!m_Misjudged.TryGetValue(box, out var share)) m_Misjudged[box] = share = Chance.Range(-Misjudgement, Misjudgement);
        return share;
    }

    private bool IsLookingAway()
    {
        if (GameManager.RaceTime < m_NextLapse) return false;
        if (GameManager.RaceTime > m_NextLapse + LapseSeconds) m_NextLapse = GameManager.RaceTime + Chance.Range(0.5f, 1.5f) * SecondsBetweenLapses;
        return true;
    }
}
