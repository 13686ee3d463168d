/*
 * Builds two kinds of lights across the road, both centred on x 0 and resting on y 0. Arch makes
 * one path of points and lays a frame and a glowing tube along it, once for near and once for far.
 * Lanterns hangs its lights from a sagging wire between two masts. Slot and paint stay set on the
 * mesh, so both loops switch them for each part.
 */
using Duneshift.Content.Maps.Furniture;
using Duneshift.Content.Modelling;

namespace Duneshift.Content.Maps.Buildings;

/// <summary>Lights that span the road. Slot 0 is the structure, slot 1 the light.</summary>
internal static class LightArches
{
    /// <summary>
    /// Half the span, from the middle of the road to a post or mast.
    /// </summary>
    private const float Side = 7.3f;

    /// <summary>
    /// An arch of glowing tubes. They are thicker from afar, where thin ones would break into flickering dots. The frame isn't, since
    /// the far shape also casts the shadow.
    /// </summary>
    public static Thing Arch(int color) =>
        new($"Arch{color:X6}", Arch(color, 0.06f), "Furniture", "Neon") { Far = (Arch(color, 0.12f), 45) };

    private static MeshBuilder Arch(int color, float lightRadius)
    {
        const int bends = 12;
        const float shoulder = 4.2f;
        const float rise = 4.4f;
        var mesh = new MeshBuilder();
        // Two feet and the 13 points of the bend. The first and last of those are right above the
        // feet at 4.2, which makes the posts upright, and the middle one is at 8.6.
        var way = new Vector3[bends + 3];
        (way[0], way[^1]) = (new Vector3(-Side, 0, 0), new Vector3(Side, 0, 0));
        for (var i = 0; i <= bends; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / bends);
            way[i + 1] = new Vector3(-Side * cos, shoulder + rise * sin, 0);
        }

        for (var i = 0; i < way.Length - 1; i++)
        {
            mesh.Slot = 0;
            mesh.Use(0x2B2E33);
            mesh.Tube(way[i], way[i + 1], 0.13f, 0.13f, 4);
            mesh.Slot = 1;
            mesh.Use(color);
            // Just more than the radius of the frame, so the light stands out on the -z side.
            var back = new Vector3(0, 0, -0.14f);
            mesh.Tube(way[i] + back, way[i + 1] + back, lightRadius, lightRadius, 3);
        }

        return mesh;
    }

    /// <summary>Paper lanterns on a wire from mast to mast.</summary>
    public static MeshBuilder Lanterns(Dice dice)
    {
        var mesh = new MeshBuilder();
        const int count = 8;
        const float height = 7.6f;
        // A parabola that is 0 at both masts and 1.5 deep in the middle, where the wire is 6.1
        // high.
        Vector3 Hang(float way) => new((way * 2 - 1) * Side, height - 1.5f * 4 * way * (1 - way), 0);
        mesh.Use(0x3A2E28);
        foreach (var side in (ReadOnlySpan<float>)[-Side, Side])
            mesh.Tube(new Vector3(side, 0, 0), new Vector3(side, height + 0.2f, 0), 0.09f, 0.06f, 6);
        for (var i = 0; i <= count; i++)
        {
            if (i < count) mesh.Tube(Hang(i / (float)count), Hang((i + 1) / (float)count), 0.018f, 0.018f, 3);
            // Eight pieces of wire have nine ends, but the two at the masts carry no lantern.
            if (i is 0 or count) continue;
            var top = Hang(i / (float)count) - new Vector3(0, 0.12f, 0);
            var size = dice.Range(0.85f, 1.2f);
            mesh.Slot = 1;
            mesh.Use(dice.Pick<int>([0xFF5A2A, 0xFF7A2E, 0xFFA23C, 0xF0402E]));
            var (upper, lower) = (top - new Vector3(0, 0.2f * size, 0), top - new Vector3(0, 0.46f * size, 0));
            mesh.Tube(upper, top, 0.3f * size, 0.14f * size, 8, withEnd: true);
            mesh.Tube(lower, upper, 0.3f * size, 0.3f * size, 8);
            mesh.Tube(lower, top - new Vector3(0, 0.64f * size, 0), 0.3f * size, 0.14f * size, 8, withEnd: true);
            // Back to the structure, or the next piece of wire would glow in the colour of this
            // lantern.
            mesh.Slot = 0;
            mesh.Use(0x3A2E28);
        }

        return mesh;
    }
}
