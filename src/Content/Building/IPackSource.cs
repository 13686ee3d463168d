namespace Duneshift.Content.Building;

/// <summary>A part of the content that contributes packs; every class of this kind is found by itself.</summary>
internal interface IPackSource
{
    IEnumerable<PackRecipe> Recipes { get; }
}
