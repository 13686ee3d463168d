namespace Duneshift.Pictures;

/// <summary>The player's car with open doors and the button for sitting down.</summary>
public sealed class GarageDoor : GaragePicture
{
    protected override void Look(Player player)
    {
        player.KeepView();
        Garage.CurrentCar!.OpenDoors();
        player.Wait(1.5f);
        player.KeepView();
    }
}
