using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Driver;

/// <summary>The materials of figures, which the game replaces with those of the chosen gear.</summary>
internal static class Gear
{
    public static Material Suit { get; } =
        new Material("Suit", "Standard").Set("Color", new Vector4(0.30f, 0.31f, 0.33f, 1)).Set("Roughness", 0.85f);

    public static Material Glove { get; } =
        new Material("Gloves", "Standard").Set("Color", new Vector4(0.035f, 0.036f, 0.04f, 1)).Set("Roughness", 0.6f);
}
