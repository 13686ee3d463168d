using Duneshift.Engine;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Vehicles.Remote;

/// <summary>
/// Calculates where the opponent's car is shown. Its last state is extrapolated to the present time, and corrections by new
/// states are spread over a fraction of a second. The car is drawn two physics steps late, so that its position can be
/// interpolated.
/// </summary>
internal sealed class OpponentMotion
{
    private const int StepsLate = 2;
    private const float SecondsKept = 0.2f;
    private const float RoadEdge = 5.3f;

    /// <summary>Only a part of the sideways speed is extrapolated, and only for a moment, because lane changes are short.</summary>
    private const float SideShare = 0.3f;

    /// <inheritdoc cref="SideShare"/>
    private const float LongestSideways = 1;

    /// <summary>
    /// A car drives a little less far than its speed says, because of its body's drag. Without this the shown car would trail back
    /// with each state, and tremble.
    /// </summary>
    private const float RollingShare = 1 - VehicleControl.BodyDrag * Clock.StepLength;

    private const float SideSmoothTime = 0.2f;
    private const float ShortestSmoothTime = 0.015f;
    private const float LongestSmoothTime = 0.2f;

    /// <summary>In m/s: from one state to the next, only a crash or hard braking does more.</summary>
    private const float LargeChange = 1.5f;

    /// <summary>In metres. Only a crash moves a car that far at once, and sliding there would look like flying.</summary>
    private const float LongestSlide = 12;

    /// <summary>
    /// A car that turns out to be further back, for example after its states were held up, slows down to this share of its speed.
    /// It would roll backwards otherwise.
    /// </summary>
    private const float LeastShareOfSpeed = 0.3f;

    /// <summary>In m/s². The loser, who is stopped behind the winner, brakes harder and so never runs into this car.</summary>
    private const float RollOutBraking = 4;

    private readonly VectorInterpolator m_PositionInterpolator = new();
    private readonly WeightedValue m_SpeedValue = new(100);

    /// <summary>Counted from here, since a 32-bit time of a program that has run for hours is too coarse to draw by.</summary>
    private readonly double m_Began = Clock.Now;

    private Vector3 m_Place;
    private float m_CurrentPosxVel;
    private float m_CurrentPoszVel;
    private float m_Speed;

    private float Time => (float)(Clock.Now - m_Began);

    /// <summary>Runs in each physics step.</summary>
    /// <param name="state">The last state from the opponent's game.</param>
    /// <param name="raceStep">This game's count of race steps; the difference to the sender's is the state's age.</param>
    /// <param name="moment">The state of the race. Before the start, the car is exactly where the opponent's game has it.</param>
    /// <param name="offset">How much longer the car's front is than that of the player's car, so that the noses are
    /// compared.</param>
    public void Step(VehicleSync state, ushort raceStep, EnRaceState moment, float offset)
    {
        var target = Target(state, raceStep);
        m_SpeedValue.AddWeightedValue(SmoothTimeFor(state, out var weight), weight);
        if (moment == EnRaceState.Running)
        {
            m_Speed = state.ReceivedSpeed.Z;
            m_Place.X = Maths.SmoothDamp(m_Place.X, target.X, ref m_CurrentPosxVel, SideSmoothTime, Clock.StepLength);
            m_Place.Z = target.Z + NextGap(state, target.Z);
        }
        else if (moment == EnRaceState.Preparing)
        {
            m_Place = state.ReceivedPosition;
        }
        else
        {
            // From the finish on, the other game only sends where the race ended for its car. So the car rolls out here by itself.
            m_Place.Z += m_Speed * Clock.StepLength;
            m_Speed = MathF.Max(0, m_Speed - RollOutBraking * Clock.StepLength);
        }

        m_PositionInterpolator.Push(m_Place - new Vector3(0, 0, offset), Time);
    }

    /// <summary>Where the car is in this frame; null before the first step.</summary>
    public Vector3? Show()
    {
        if (m_PositionInterpolator.IsEmpty) return null;
        var time = Time - StepsLate * Clock.StepLength;
        var place = m_PositionInterpolator.Interpolate(time);
        m_PositionInterpolator.ClearBefore(time - SecondsKept);
        return place;
    }

    /// <summary>The car's present position, if it has continued as in its last state.</summary>
    public static Vector3 Target(VehicleSync state, ushort raceStep)
    {
        var age = (short)(raceStep - state.ReceivedFrameCount) * Clock.StepLength;
        var (place, speed) = (state.ReceivedPosition, state.ReceivedSpeed);
        var sideways = speed.X * MathF.Min(age, LongestSideways) * SideShare;
        return new Vector3(Math.Clamp(place.X + sideways, -RoadEdge, RoadEdge), place.Y, place.Z + speed.Z * RollingShare * age);
    }

    /// <summary>
    /// Smooths the gap to the target, not the position. A smoothed position would lag behind by speed × time, and each braking
    /// would look like a standstill.
    /// </summary>
    private float NextGap(VehicleSync state, float target)
    {
        var way = state.ReceivedSpeed.Z * RollingShare * Clock.StepLength;
        var gap = m_Place.Z + way - target;
        if (MathF.Abs(gap) < LongestSlide)
        {
            var smoothed = Maths.SmoothDamp(gap, 0, ref m_CurrentPoszVel, m_SpeedValue.GetWeightedValue(), Clock.StepLength);
            return MathF.Max(smoothed, gap - (1 - LeastShareOfSpeed) * MathF.Max(0, way));
        }

        m_CurrentPoszVel = 0;
        return 0;
    }

    /// <summary>The smoothing time: long after a sudden change of speed, short while the car drives evenly.</summary>
    private static float SmoothTimeFor(VehicleSync state, out float weight)
    {
        const float worthRemembering = 0.1f;
        var change = Maths.InverseLerp(0, LargeChange, MathF.Abs(state.PreviousReceivedSpeed.Z - state.ReceivedSpeed.Z));
        var time = Maths.Lerp(ShortestSmoothTime, LongestSmoothTime, change);
        weight = time > worthRemembering ? change : 0;
        return time;
    }
}
