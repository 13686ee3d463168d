/*
 * Builds the meshes of two kinds of bridges around the origin, with the road below or on them
 * running along z. Each method fills a new MeshBuilder and returns it for the caller to build. Use
 * sets the color for the shapes that follow, so the order of calls decides what gets which color.
 */
using Duneshift.Content.Maps.Furniture;
using Duneshift.Content.Modelling;

namespace Duneshift.Content.Maps.Buildings;

/// <summary>Bridges that carry the road, and those that cross it.</summary>
internal static class Bridges
{
    /// <summary>The height of a road on its ramps, just below that on the bridge.</summary>
    public const float OverpassTop = 6.1f;

    private const float Side = 7.15f;

    /// <summary>Two steel arches beside the road, tied together overhead, from which the deck hangs.</summary>
    public static MeshBuilder Bowstring(float length, int color)
    {
        var mesh = new MeshBuilder();
        const float rise = 7.6f;
        const int pieces = 12;
        // A parabola that is 7.8 high in the middle and 0.2 at both ends. Halfway to an end, 4 * z
        // * z / (length * length) is 0.25, which gives 5.9. The length must not be zero.
        float Top(float z) => 0.2f + rise * (1 - 4 * z * z / (length * length));
        mesh.Use(0x9B968C);
        mesh.Box(new Vector3(-Side, -1, -length / 2), new Vector3(-Side + 0.5f, -0.03f, length / 2), withBottom: true);
        mesh.Box(new Vector3(Side - 0.5f, -1, -length / 2), new Vector3(Side, -0.03f, length / 2), withBottom: true);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            for (var i = 0; i < pieces; i++)
            {
                var (from, to) = (length * (i / (float)pieces - 0.5f), length * ((i + 1) / (float)pieces - 0.5f));
                // Set inside the loop because the blocks at the ends change the color before the
                // second side starts.
                mesh.Use(color);
                mesh.Tube(new Vector3(side * Side, Top(from), from), new Vector3(side * Side, Top(to), to), 0.24f, 0.24f, 6);
                // Hangers go down from the inner joints only, as the arch meets its end block at
                // the first.
                if (i > 0)
                    mesh.Tube(new Vector3(side * Side, -0.4f, from), new Vector3(side * Side, Top(from), from), 0.1f, 0.1f, 4);
            }

            mesh.Use(0x8F887B);
            foreach (var end in (ReadOnlySpan<float>)[-1, 1])
                mesh.Box(new Vector3(side * Side - 0.7f, -5, end * length / 2 - 1.2f),
                    new Vector3(side * Side + 0.7f, 0.75f, end * length / 2 + 1.2f));
        }

        mesh.Use(color);
        // Ties join only joints 4 to 8, where the arches are high enough to pass over the road:
        // the lowest are at about 6.96.
        for (var i = 4; i <= pieces - 4; i++)
        {
            var z = length * (i / (float)pieces - 0.5f);
            mesh.Tube(new Vector3(-Side, Top(z), z), new Vector3(Side, Top(z), z), 0.24f, 0.24f, 5);
        }

        return mesh;
    }

    /// <summary>A small road that crosses above this one between grassy ramps.</summary>
    public static MeshBuilder Overpass(int color)
    {
        var mesh = new MeshBuilder();
        // Measured from the middle to one edge, so the deck is 8.4 wide.
        const float width = 4.2f;
        // The deck's underside. Pillars end here, and the walls start 0.9 higher, on its surface
        // at 6.2.
        const float low = 5.3f;
        mesh.Use(color);
        mesh.Box(new Vector3(-60, low, -width), new Vector3(60, low + 0.9f, width), withBottom: true);
        // The inner pillars begin at 7.45, which leaves 14.9 between them for the road.
        foreach (var x in (ReadOnlySpan<float>)[-7.9f, 7.9f, -22, 22])
            mesh.Box(new Vector3(x - 0.45f, -2, -width + 0.4f), new Vector3(x + 0.45f, low, width - 0.4f));
        mesh.Use(0xD4CFC3);
        foreach (var z in (ReadOnlySpan<float>)[-width, width])
            mesh.Box(new Vector3(-60, low + 0.9f, z - 0.15f), new Vector3(60, low + 1.8f, z + 0.15f));
        return mesh;
    }
}
