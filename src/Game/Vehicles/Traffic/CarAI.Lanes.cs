using Duneshift.Engine;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Vehicles.Traffic;

/// <summary>
/// Lane changes. While a car drives in the middle of its lane, its last lane change counts as recent, so it seldom changes
/// without a reason: most changes are for obstacles and the player's horn.
/// </summary>
public sealed partial class CarAI
{
    private const int NoLane = -1;
    private const float ArrivalDistance = 0.2f;

    private static readonly uint m_TrafficLayer = CollisionLayers.Mask(Layers.CarAI);
    private static readonly uint m_CarLayers = CollisionLayers.Mask(Layers.UserCar, Layers.CarAI);

    private float mSpeedHorizontal;
    private int mTargetLaneIndex = NoLane;
    private float mLastLaneChangeTime;
    private float mChangeDecisionTime = 10;

    public void UpdateChangeLane()
    {
        // First, since it notes that the car drives in its lane. After a wait, its last change would seem to be long ago.
        GoToTargetLane();
        SelectTargetLaneIfSuitable(false);
    }

    /// <summary>Starts a lane change if there is room. With a reason, the time since the last change is ignored.</summary>
    /// <param name="onlySide">-1 or 1 to allow only that side; 0 for both.</param>
    public bool SelectTargetLaneIfSuitable(bool ignoreTimings, int onlySide = 0)
    {
        if (RaceContext.Kind.IsDuel() || IRace.Current is not { Map: { } map } race) return false;
        if (mTargetLaneIndex >= 0 && mTargetLaneIndex != CurrentLaneIndex) return false;
        if (!ignoreTimings)
        {
            if (Clock.Now - mLastLaneChangeTime <= mChangeDecisionTime) return false;
            if (Chance.Value < Maths.Lerp(0.8f, 0.5f, Maths.InverseLerp(0, 10_000, race.UserCar?.DistanceM ?? 0)))
            {
                mLastLaneChangeTime = (float)Clock.Now;
                return false;
            }
        }

        var side = onlySide != 0 ? onlySide : Chance.Value > 0.5f ? 1 : -1;
        if (IsCarBeside(side, race.LaneWidth))
        {
            if (onlySide != 0) return false;
            side = -side;
            if (IsCarBeside(side, race.LaneWidth)) return false;
        }

        var lane = CurrentLaneIndex + side;
        if (lane < 0 || lane >= map.Lanes.Count || map.LaneDirections[lane] != LaneDirection) return false;
        var place = new Vector3(map.Lanes[lane], 1, Position.Z);
        var ahead = new Vector3(0, 0, LaneDirection);
        if (RoadPhysics.Ray(place, ahead, 30, m_CarLayers, out _) || RoadPhysics.Ray(place, -ahead, 25, m_CarLayers, out _)) return false;
        // Rays don't meet a car in which they begin.
        if (RoadPhysics.FirstOverlap(place, Vector3.Zero, m_CarLayers) != null) return false;

        mTargetLaneIndex = lane;
        return true;
    }

    /// <summary>
    /// Changes lanes when pushed from behind by the player, or when the player would be pressed against the barrier.
    /// </summary>
    protected override void OnContactStay(in Contact contact)
    {
        if (contact.Other.Layer != Layers.UserCar) return;
        var away = MathF.Sign(Position.X - contact.Other.Object.Position.X);
        var isPushed = contact.Impulse.Z * LaneDirection > MathF.Abs(contact.Impulse.X);
        if (isPushed || mSpeedHorizontal * away < 0) MakeWay(away);
    }

    private void MakeWay(int side)
    {
        mTargetLaneIndex = NoLane;
        SelectTargetLaneIfSuitable(ignoreTimings: true, side);
    }

    /// <summary>Widens the zones for overtaking to the next lane, but not to the one after it.</summary>
    private void ReachNextLanes(float laneWidth)
    {
        // Cars don't drive exactly in the middle of a lane.
        const float play = 0.6f;
        foreach (var zone in Object.GetAllBelow<BoxCollider>())
            if (zone.Layer == Layers.Near) zone.Size = zone.Size with { X = 2 * laneWidth - play };
    }

    private bool IsCarBeside(int side, float laneWidth) =>
        RoadPhysics.Ray(Position with { Y = 1 }, new Vector3(side, 0, 0), laneWidth, m_TrafficLayer, out _);

    /// <summary>Moves to the target lane, fastest between the lanes.</summary>
    private void GoToTargetLane()
    {
        if (IRace.Current is not { Map: { } map } race) return;
        // Who was pushed over the middle of the road belongs on the own side all the same.
        var nearest = map.Lanes.GetNearestValueIndex(Position.X);
        if (map.LaneDirections[nearest] == LaneDirection) CurrentLaneIndex = nearest;
        var goal = map.Lanes[Math.Clamp(mTargetLaneIndex == NoLane ? CurrentLaneIndex : mTargetLaneIndex, 0, map.Lanes.Count - 1)];
        var way = goal - Position.X;
        if (MathF.Abs(way) < ArrivalDistance)
        {
            mSpeedHorizontal = 0;
            if (CurrentLaneIndex == mTargetLaneIndex) mTargetLaneIndex = NoLane;
            mSignalLeft = mSignalRight = false;
            mLastLaneChangeTime = (float)Clock.Now;
            return;
        }

        var side = MathF.Sign(way);
        var progress = Maths.InverseLerp(goal - side * race.LaneWidth, goal, Position.X);
        mSpeedHorizontal = side * (1.3f * MathF.Sin(MathF.PI * progress) + 0.4f);
        mSignalRight = side * LaneDirection > 0;
        mSignalLeft = side * LaneDirection < 0;
    }
}
