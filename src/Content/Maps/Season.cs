namespace Duneshift.Content.Maps;

/// <summary>Materials come in one variant for each, named after it.</summary>
internal enum Season
{
    Summer,
    Autumn,
    Winter,
}
