namespace Duneshift.Pictures;

/// <summary>The garage with its menus, as every visit begins.</summary>
public sealed class Garage : GaragePicture
{
    protected override void Look(Player player) => player.Wait(5);
}
