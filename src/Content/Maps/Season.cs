namespace Duneshift.Content.Maps;

/// <summary>The seasons. Each material has a variant for each, with the season in its name.</summary>
internal enum Season
{
    Summer,
    Autumn,
    Winter,
}
