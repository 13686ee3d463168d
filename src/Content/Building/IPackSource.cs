namespace Duneshift.Content.Building;

/// <summary>A part of the content that contributes packs. All classes of this kind are found by reflection.</summary>
internal interface IPackSource
{
    IEnumerable<PackRecipe> Recipes { get; }
}
