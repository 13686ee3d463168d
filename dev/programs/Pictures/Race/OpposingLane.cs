using Duneshift.Engine.Physics;
using Duneshift.Game.Race;

namespace Duneshift.Pictures;

/// <summary>Driving against the traffic, with the points for it.</summary>
public sealed class OpposingLane : RacePicture
{
    protected override void Describe() => GameManager.MapName = "Map2";

    protected override void Drive(Player player)
    {
        player.Step("wait for room on the other side");
        player.WaitUntil(() => Car.ForwardSpeedKmh > 120 && HasRoom(Race.Map!.Lanes[0]), 60);
        LetGo();
        Car.VehicleControl!.ForceSpeedTo(Race.Map!.Lanes[0], Car.Position.Z, 140);
        for (var frame = 0; frame < 100; frame++)
        {
            Car.TakeInputThrottle();
            player.Wait(0.01f);
        }
    }

    /// <summary>Whether there is no oncoming car in that lane for long enough.</summary>
    private static bool HasRoom(float x) => !RoadPhysics.BoxCast(
        new Vector3(x, 0.7f, Car.Position.Z - 10), new Vector3(1.2f, 0.3f, 0.1f), Vector3.UnitZ, 170, CollisionLayers.Mask(GameManager.LayerCarAI), out _);
}
