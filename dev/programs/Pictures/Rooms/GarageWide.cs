namespace Duneshift.Pictures;

/// <summary>The garage on a screen of 21:9.</summary>
public sealed class GarageWide : GaragePicture
{
    public override int Width => 1680;

    protected override void Look(Player player) => player.Wait(5);
}
