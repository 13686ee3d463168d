using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Maps;
using Duneshift.Game.Race;
using Duneshift.Game.Vehicles;

namespace Duneshift.Harness;

/// <summary>
/// Drives the player's car through traffic like a player with keys: at full throttle, and always into the lane that is free the
/// farthest.
/// </summary>
[Order(-20)]
public sealed class CarefulDriver : Component
{
    private const float Sight = 140;

    /// <summary>A car beside or just behind also blocks a lane.</summary>
    private const float LookBack = 9;

    private static readonly uint m_Traffic = CollisionLayers.Mask(GameManager.LayerCarAI);

    private int m_Lane = -1;

    /// <summary>The speed in km/h above which the driver releases the throttle.</summary>
    public float MostSpeed { get; set; } = float.MaxValue;

    public bool UsesNitro { get; set; }

    protected override void OnFrame()
    {
        if (GameManager.Instance is not { UserCar: { } car, Map: { } map }) return;
        ChooseLane(car, map);
        Steer(car, map.Lanes[m_Lane]);
        if (IsClosing(car)) car.TakeInputBrake();
        else if (car.ForwardSpeedKmh < MostSpeed) car.TakeInputThrottle();
        if (UsesNitro) car.TakeInputNitro();
    }

    private static float FreeRoad(float x, float z)
    {
        var half = new Vector3(1.1f, 0.3f, 0.1f);
        return RoadPhysics.BoxCast(new Vector3(x, 0.7f, z), half, Vector3.UnitZ, Sight, m_Traffic, out var ahead) ? ahead.Distance : Sight;
    }

    private void ChooseLane(GameCar car, Map map)
    {
        var here = car.Position;
        if (m_Lane < 0) m_Lane = Nearest(map, here.X);
        // Change only from the middle of a lane, one lane at a time, and only for a real gain.
        if (MathF.Abs(map.Lanes[m_Lane] - here.X) > 0.5f) return;
        var best = FreeRoad(here.X, here.Z) + 15;
        foreach (var lane in (ReadOnlySpan<int>)[m_Lane - 1, m_Lane + 1])
        {
            if (lane < 0 || lane >= map.Lanes.Count || map.LaneDirections[lane] < 0) continue;
            var free = FreeRoad(map.Lanes[lane], here.Z - LookBack) - LookBack;
            if (free <= best || free < 12) continue;
            best = free;
            m_Lane = lane;
        }
    }

    private static int Nearest(Map map, float x)
    {
        var nearest = 0;
        for (var i = 1; i < map.Lanes.Count; i++)
            if (MathF.Abs(map.Lanes[i] - x) < MathF.Abs(map.Lanes[nearest] - x)) nearest = i;
        return nearest;
    }

    /// <summary>Steers back early, since the car still moves sideways.</summary>
    private static void Steer(GameCar car, float goal)
    {
        var side = car.VehicleControl?.SideSpeedMs ?? 0;
        var off = goal - car.Position.X - side * 0.3f;
        if (off > 0.12f) car.TakeInputRight();
        else if (off < -0.12f) car.TakeInputLeft();
    }

    private static bool IsClosing(GameCar car)
    {
        var room = FreeRoad(car.Position.X, car.Position.Z) - 3;
        // Traffic drives at about 10 m/s.
        var closing = car.ForwardSpeedMs - 10;
        return room < Sight - 4 && closing > 0 && closing * closing / 30 > room - 4;
    }
}
