using Duneshift.Content.Modelling;

namespace Duneshift.Content.Maps.Furniture;

/// <summary>The colors of the material "Furniture", which are stored in its vertices.</summary>
internal static class Paint
{
    /// <param name="color">Red, green, blue from 0 to 255, as seen on a screen.</param>
    public static void Use(this MeshBuilder mesh, int color, float openness = 1) =>
        mesh.Color = new Vector4(openness, (color >> 16) / 255f, (color >> 8 & 255) / 255f, (color & 255) / 255f);
}
