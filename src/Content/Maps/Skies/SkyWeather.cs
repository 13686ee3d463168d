namespace Duneshift.Content.Maps.Skies;

/// <summary>Must have the same names as the game's weather, by which it finds the skies.</summary>
internal enum SkyWeather
{
    Clear,
    Rainy,
    Snowy,
}
