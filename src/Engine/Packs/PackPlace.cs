namespace Duneshift.Engine.Packs;

/// <summary>Where a pack's file is.</summary>
/// <param name="Name">Its path below the packs folder without the extension, such as "cars/prius".</param>
/// <param name="File">The file that came with the program. On-demand packs are copied from it.</param>
internal sealed record PackPlace(string Name, string File, bool IsOnDemand);
