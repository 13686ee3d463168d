using Duneshift.Game.Maps;
using Duneshift.Game.Vehicles;
using Duneshift.Game.Vehicles.Traffic;

namespace Duneshift.Game.Race;

/// <summary>
/// Frees a player who is held up by a car ahead and others beside it: as they drive at one speed, they would do so for minutes. The
/// last of those beside falls behind the player.
/// </summary>
internal sealed class ClosedRow(Map map, IReadOnlyList<CarAI> cars)
{
    /// <summary>In km/h; whoever is faster still has a way to look for.</summary>
    private const float HeldUp = 70;

    private const float Ahead = 30;

    /// <summary>Metres behind the player at which even a bus leaves its lane free.</summary>
    private const float Behind = 15;

    private CarAI? m_Last;

    public void Open(GameCar player)
    {
        m_Last?.FallsBack = false;
        m_Last = player.ForwardSpeedKmh < HeldUp ? FindLast(player.Position) : null;
        m_Last?.FallsBack = true;
    }

    private CarAI? FindLast(Vector3 player)
    {
        var ownLane = map.Lanes.GetNearestValueIndex(player.X);
        var taken = 0;
        CarAI? last = null;
        foreach (var car in cars)
        {
            var way = car.Position.Z - player.Z;
            if (!car.Object.Active || way is < -Behind or > Ahead || Math.Abs(car.CurrentLaneIndex - ownLane) > 1) continue;
            taken |= 1 << car.CurrentLaneIndex;
            if (car.LaneDirection > 0 && car.CurrentLaneIndex != ownLane && !(last?.Position.Z < car.Position.Z)) last = car;
        }

        for (var lane = Math.Max(0, ownLane - 1); lane <= ownLane + 1 && lane < map.Lanes.Count; lane++)
            if (map.LaneDirections[lane] > 0 && (taken & (1 << lane)) == 0) return null;
        return last;
    }
}
