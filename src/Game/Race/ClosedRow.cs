using Duneshift.Game.Maps;
using Duneshift.Game.Vehicles;
using Duneshift.Game.Vehicles.Traffic;

namespace Duneshift.Game.Race;

/// <summary>
/// Frees a player who is held up by a car ahead and others beside it. They all drive at the same speed, so the row would stay closed
/// for minutes. One of them falls back until it is behind the player. If it stopped before, two cars could take turns without ever
/// leaving a gap.
/// </summary>
internal sealed class ClosedRow(Map map, List<CarAI> cars)
{
    /// <summary>In km/h. A faster player isn't held up yet.</summary>
    private const float HeldUp = 70;

    private const float Ahead = 30;

    /// <summary>Metres behind the player at which even a bus leaves its lane free.</summary>
    private const float Behind = 15;

    /// <summary>In km/h. A car ahead that is so much faster than the player opens the row by itself.</summary>
    private const float Leaving = 6;

    private CarAI? m_Last;

    public void Open(GameCar player)
    {
        var isHeldUp = player.ForwardSpeedKmh < HeldUp;
        var ownLane = map.Lanes.GetNearestValueIndex(player.Position.X);
        if (!isHeldUp || m_Last is not { } falling || falling.CurrentLaneIndex == ownLane || !IsNear(falling, player.Position.Z, ownLane))
        {
            m_Last?.FallsBack = false;
            m_Last = isHeldUp ? FindLast(player, ownLane) : null;
        }

        // Again in every step, since in the first challenges the open lane decides about this car too.
        m_Last?.FallsBack = true;
    }

    private static bool IsNear(CarAI car, float z, int ownLane) =>
        car.Object.Active && car.Position.Z - z is >= -Behind and <= Ahead && Math.Abs(car.CurrentLaneIndex - ownLane) <= 1;

    private CarAI? FindLast(GameCar player, int ownLane)
    {
        var (z, taken) = (player.Position.Z, 0);
        CarAI? last = null;
        foreach (var car in cars)
        {
            var isFollower = car.CurrentLaneIndex == ownLane && car.Position.Z < z;
            var isLeaving = car.Position.Z > z && car.SpeedKmh > player.ForwardSpeedKmh + Leaving;
            if (isFollower || isLeaving || !IsNear(car, z, ownLane)) continue;
            taken |= 1 << car.CurrentLaneIndex;
            if (car.LaneDirection > 0 && car.CurrentLaneIndex != ownLane && !(last?.Position.Z < car.Position.Z)) last = car;
        }

        for (var lane = Math.Max(0, ownLane - 1); lane <= ownLane + 1 && lane < map.Lanes.Count; lane++)
            if (map.LaneDirections[lane] > 0 && (taken & (1 << lane)) == 0) return null;
        return last;
    }
}
