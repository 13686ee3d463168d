namespace Duneshift.Content.Maps.Skies;

/// <summary>Named as the game names its weather, since it finds the skies by these names.</summary>
internal enum SkyWeather
{
    Clear,
    Rainy,
    Snowy,
}
