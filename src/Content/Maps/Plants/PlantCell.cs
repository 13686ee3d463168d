namespace Duneshift.Content.Maps.Plants;

/// <summary>The cells with the pictures that all maps share; further ones hold whole distant trees.</summary>
internal enum PlantCell
{
    Leaves,
    Strands,
    Needles,
    Grass,
    Frond,
    Scrub,
    Flowers,
}
