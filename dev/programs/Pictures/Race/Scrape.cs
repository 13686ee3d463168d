namespace Duneshift.Pictures;

/// <summary>The car is steered against the rail and held there.</summary>
public sealed class Scrape : RacePicture
{
    protected override void Drive(Player player)
    {
        player.Wait(8);
        LetGo();
        player.Step("steer into the rail");
        for (var i = 0; i < 600 && Car.VehicleControl is { CollidingSideLimits: false }; i++) Steer(player);
        for (var i = 0; i < 30; i++) Steer(player);
    }

    private static void Steer(Player player)
    {
        Car.TakeInputThrottle();
        Car.TakeInputLeft();
        player.Wait(0.01f);
    }
}
