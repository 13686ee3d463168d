using Duneshift.Engine.Physics;
using Duneshift.Engine.Time;
using Duneshift.Game.Maps;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race.Duels;

/// <summary>
/// Keeps a bot's car out of the traffic while it gets going again after a crash. Nothing else does, since its collider is off.
/// </summary>
internal sealed class Recovery(VehicleControl car, Map map, Vector3 size)
{
    /// <summary>In m/s, sideways.</summary>
    private const float SlideOffSpeed = 3;

    /// <summary>In m/s: how much slower the car is than the one ahead, or faster than the one that pushes it.</summary>
    private const float PartingSpeed = 4;

    private static readonly uint m_Traffic = CollisionLayers.Mask(GameManager.LayerCarAI);

    public void Step()
    {
        if (RoadPhysics.FirstOverlap(car.Position + Vector3.UnitY, size / 2, m_Traffic) is not { } other) return;
        var way = other.Object.Position - car.Position;
        var overlap = (size + other.Size) / 2 - Vector3.Abs(way);
        if (overlap.X < overlap.Z)
        {
            var x = car.Position.X - MathF.CopySign(SlideOffSpeed * Clock.StepLength, way.X);
            car.Position = car.Position with { X = Math.Clamp(x, map.LimitLeft, map.LimitRight) };
        }

        var speed = other.Body?.Velocity.Z ?? 0;
        car.Coast(way.Z > 0 ? MathF.Min(car.SpeedMs, MathF.Max(0, speed - PartingSpeed)) : MathF.Max(car.SpeedMs, speed + PartingSpeed));
    }
}
