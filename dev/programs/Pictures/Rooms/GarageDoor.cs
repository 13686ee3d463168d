namespace Duneshift.Pictures;

/// <summary>The doors of the player's car stand open, and it invites to sit down.</summary>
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
