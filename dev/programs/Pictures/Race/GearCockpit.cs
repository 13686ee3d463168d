namespace Duneshift.Pictures;

/// <summary>What the driver wears, as he sees it himself.</summary>
public sealed class GearCockpit : RacePicture
{
    protected override void Drive(Player player)
    {
        Car.SetCustomization(suit: 2, glove: 2);
        player.Wait(5);
    }
}
