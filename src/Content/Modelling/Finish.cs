using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Modelling;

/// <summary>What a face is covered with.</summary>
/// <param name="Name">For people who read the code.</param>
/// <param name="Material">The material slot that draws it; several finishes may share one.</param>
/// <param name="Shade">Which look within that material, handed to its shader as the green vertex color.</param>
internal sealed record Finish(string Name, Material Material, byte Shade = 0);
