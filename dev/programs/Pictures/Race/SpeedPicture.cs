using Duneshift.Engine.Scenes;

namespace Duneshift.Pictures;

/// <summary>The driver's view at some speed.</summary>
public abstract class SpeedPicture(string car, float speedKmh) : RacePicture
{
    protected override void Describe() => Registry.CurrentCar = car;

    protected override void Drive(Player player)
    {
        if (speedKmh == 0) Stand();
        player.Step($"reach {speedKmh} km/h");
        // Use nitro to reach the speed before a lorry is in the way.
        var driver = Scene.Current.GetFirst<CarefulDriver>();
        driver?.UsesNitro = true;
        player.WaitUntil(() => Car.ForwardSpeedKmh >= speedKmh, 60);
        driver?.UsesNitro = false;
        player.Wait(0.6f);
    }

    /// <summary>Stops the car, which is already moving at the start of a race.</summary>
    private static void Stand()
    {
        Scene.Current.GetFirst<CarefulDriver>()!.Destroy();
        Car.VehicleControl!.BaseSpeedMs = 0;
        Car.ForceSpeedTo(0);
    }
}
