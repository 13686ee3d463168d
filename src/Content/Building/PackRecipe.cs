using Duneshift.Engine.Packs;

namespace Duneshift.Content.Building;

/// <summary>How one pack is made.</summary>
/// <param name="Name">Path of the pack without its ending, such as "cars/thimble".</param>
/// <param name="Sources">Files and folders below src/Content that it is made from; it is built again when one changed.</param>
/// <param name="Build">Fills the pack; several recipes run at once.</param>
internal sealed record PackRecipe(string Name, string[] Sources, Action<PackWriter> Build);
