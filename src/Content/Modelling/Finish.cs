using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Modelling;

/// <summary>The surface of a face.</summary>
/// <param name="Name">Only for the readers of the code.</param>
/// <param name="Material">The material slot that draws it; several finishes may share one.</param>
/// <param name="Shade">The look within that material, passed to its shader as the green vertex color.</param>
internal sealed record Finish(string Name, Material Material, byte Shade = 0);
