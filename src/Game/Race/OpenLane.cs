using Duneshift.Engine.Scenes;
using Duneshift.Game.Maps;
using Duneshift.Game.Vehicles.Traffic;

namespace Duneshift.Game.Race;

/// <summary>
/// Keeps the road passable in the first challenges: if cars would fill all lanes side by side, the last one slows down.
/// </summary>
internal sealed class OpenLane(Map map, List<CarAI> cars, List<SceneObject> obstacles)
{
    /// <summary>Metres in which a newcomer changes lanes between two cars.</summary>
    private const float Room = 30;

    private readonly int m_AllLanes = (1 << map.Lanes.Count) - 1;

    /// <summary>Where a new car can be put without closing the last lane: there, or farther on.</summary>
    public float FindPlace(int lane, float z)
    {
        for (var tries = 0; tries < map.Lanes.Count && IsFull(lane, LanesTaken(z - Room, z + Room)); tries++) z += Room;
        return z;
    }

    public void Step()
    {
        foreach (var car in cars)
        {
            if (!car.Object.Active) continue;
            var z = car.Position.Z;
            car.FallsBack = IsFull(car.CurrentLaneIndex, LanesTaken(z, z + Room));
        }
    }

    private bool IsFull(int ownLane, int taken) => (taken | (1 << ownLane)) == m_AllLanes;

    /// <summary>A bit for each lane in which something stands or drives between two places.</summary>
    private int LanesTaken(float from, float to)
    {
        var taken = 0;
        foreach (var car in cars)
            if (car.Object.Active && car.Position.Z > from && car.Position.Z < to) taken |= 1 << car.CurrentLaneIndex;
        foreach (var obstacle in obstacles)
            if (obstacle.Position.Z > from && obstacle.Position.Z < to) taken |= 1 << map.Lanes.GetNearestValueIndex(obstacle.Position.X);
        return taken;
    }
}
