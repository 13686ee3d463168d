namespace Duneshift.Pictures;

/// <summary>The driver's gear as he sees it.</summary>
public sealed class GearCockpit : RacePicture
{
    protected override void Drive(Player player)
    {
        Car.SetCustomization(suit: 2, glove: 2);
        player.Wait(5);
    }
}
