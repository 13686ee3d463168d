namespace Duneshift.Pictures;

public sealed class RaceRain : RacePicture
{
    protected override void Drive(Player player)
    {
        Race.Weather = Weather.Rainy;
        player.Wait(9);
    }
}
