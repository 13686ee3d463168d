namespace Duneshift.Pictures;

/// <summary>In the driver's seat of the standing car: ahead, and as far aside as one can look.</summary>
public sealed class GarageInterior : GaragePicture
{
    protected override void Look(Player player)
    {
        Garage.EnterInsideCar();
        player.Wait(2);
        player.KeepView();
        Garage.RotateCarInsideView(-300);
        player.Wait(0.1f);
        player.KeepView();
    }
}
