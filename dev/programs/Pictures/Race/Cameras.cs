using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Vehicles.Cameras;

namespace Duneshift.Pictures;

/// <summary>One drive with four views: at low speed, during a lane change, with nitro, and from behind the car.</summary>
public sealed class Cameras : RacePicture
{
    protected override void Describe() => Registry.CurrentCar = "Courser";

    protected override void Drive(Player player)
    {
        player.Step("town");
        player.WaitUntil(() => Car.ForwardSpeedKmh > 48);
        player.KeepView();

        player.Step("lane change");
        player.WaitUntil(() => Car.ForwardSpeedKmh > 100 && MathF.Abs(Car.VehicleControl!.Body!.Rotation.Z) > 0.02f, 60);
        player.KeepView();

        player.Step("nitro");
        Scene.Current.GetFirst<CarefulDriver>()!.UsesNitro = true;
        player.Wait(0.8f);
        player.KeepView();

        player.Step("behind");
        var behind = Scene.Current.Add("Behind");
        behind.Position = Car.Position - new Vector3(0, 0, 6);
        behind.Add<SmoothFollowCS>(eye => (eye.Target, eye.Distance, eye.Height) = (Car.Object, 6.5f, 2.2f));
        Race.ChangeCam(behind.Add<VirtualCamera>(), 0);
        Car.EnableOutsideComponents();
        player.Wait(1);
        player.KeepView();
    }
}
