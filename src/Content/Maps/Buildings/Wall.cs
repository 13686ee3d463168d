namespace Duneshift.Content.Maps.Buildings;

/// <summary>What a wall shows; the surface "Facade" knows them by these numbers.</summary>
internal enum Wall
{
    Plain,
    House,
    Shutters,
    Office,
    Glass,
    Piers,
    Shop,
    Balcony,
    Roof,
}
