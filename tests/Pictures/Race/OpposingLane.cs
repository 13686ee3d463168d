/*
 * Pictures the car on Map2 after a stretch at speed in lane 0. The driver brings it above 120 km/h
 * and is then removed, so that it no longer steers when the car is forced into that lane at 140.
 */
using Duneshift.Engine.Scenes;
using Duneshift.Game.Race;

namespace Duneshift.Pictures;

/// <summary>Against the traffic, with the points that it brings.</summary>
public sealed class OpposingLane : RacePicture
{
    protected override void Describe() => GameManager.MapName = "Map2";

    protected override void Drive(Player player)
    {
        player.Step("speed up");
        player.WaitUntil(() => Car.ForwardSpeedKmh > 120, 60);
        Scene.Current.Find("Driver")!.Destroy();
        Car.VehicleControl!.ForceSpeedTo(Race.Map!.Lanes[0], Car.Position.Z, 140);
        // Wait rounds up to whole frames, so each pass lasts at least one, and the throttle is
        // given anew in each now that the driver is gone.
        for (var frame = 0; frame < 100; frame++)
        {
            Car.TakeInputThrottle();
            player.Wait(0.01f);
        }
    }
}
