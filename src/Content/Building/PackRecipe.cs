using Duneshift.Engine.Packs;

namespace Duneshift.Content.Building;

/// <summary>
/// How to build one pack. It is built again when any code that <paramref name="Build"/> reaches or any file that this code names
/// has changed.
/// </summary>
/// <param name="Name">Path of the pack without its ending, such as "cars/thimble".</param>
/// <param name="Build">Fills the pack. Several recipes run at the same time.</param>
internal sealed record PackRecipe(string Name, Action<PackWriter> Build);
