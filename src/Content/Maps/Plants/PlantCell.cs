namespace Duneshift.Content.Maps.Plants;

/// <summary>The pictures that every map's plants share; further cells hold whole trees as seen from afar.</summary>
internal enum PlantCell
{
    Leaves,
    Strands,
    Needles,
    Grass,
    Frond,
    Hedge,
    Scrub,
    Flowers,
}
