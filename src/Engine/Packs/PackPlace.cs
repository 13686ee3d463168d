namespace Duneshift.Engine.Packs;

/// <summary>Where a pack lies.</summary>
/// <param name="Name">Its path below the packs without its ending, such as "cars/prius".</param>
/// <param name="File">The file that came with the program, or the one from which it is delivered.</param>
internal sealed record PackPlace(string Name, string File, bool IsOnDemand);
