/*
 * Computes the surface textures from noise, with one function per picture that returns the color
 * at a place (u, v). Most of the work goes into a single brightness, which is tinted at the end;
 * only the bricks mix two colors. The pictures are static, so all are painted together when the
 * class is first used, and later reads return the same textures.
 */
using Duneshift.Engine.Drawing;
using static System.MathF;
using static Duneshift.Content.Rooms.Grain;

namespace Duneshift.Content.Rooms;

/// <summary>Walls, floors and wood; each repeats without a seam.</summary>
internal static class SurfacePictures
{
    /// <summary>Polished concrete: clouds, grains of sand and a few hair cracks.</summary>
    public static Texture Concrete { get; } = Paint("Concrete", 1024, 1024, (u, v) =>
    {
        // Subtracting 0.5 centres each noise, so it brightens as well as darkens the base of 0.8.
        var light = 0.8f + 0.55f * (Clouds(u, v, 5, 6, 11) - 0.5f) + 0.22f * (Clouds(u, v, 24, 4, 31) - 0.5f)
            + 0.25f * (Clouds(u, v, 3, 3, 41) - 0.5f) + 0.08f * (Waves(u, v, 400, 51) - 0.5f);
        // A smooth noise passes through 0.5 along thin winding lines, and these become the cracks.
        // A larger limit makes them wider.
        if (Abs(Clouds(u, v, 4, 5, 61) - 0.5f) < 0.0018f) light -= 0.07f;
        return new Vector3(light, light * 0.985f, light * 0.96f);
    });

    /// <summary>A wall of cast panels, 1.8 m wide and 1.2 m high, with joints and anchor holes; 3.6 m square.</summary>
    public static Texture Panels { get; } = Paint("Panels", 1024, 1024, (u, v) =>
    {
        // The place within one of 2 by 3 panels: u = 0.6, v = 0.5 gives x = 0.2, y = 0.5 in panel
        // (1, 1).
        var (x, y) = (u * 2 % 1, v * 3 % 1);
        var light = 0.8f + 0.1f * (Chance((int)(u * 2), (int)(v * 3), 5) - 0.5f) + 0.42f * (Clouds(u, v, 5, 6, 21) - 0.5f)
            + 0.06f * (Waves(u, v, 260, 29) - 0.5f);
        // Stains from water that ran down from the joints.
        light -= 0.18f * MathF.Max(0, Clouds(u, v * 0.15f + 0.2f, 22, 3, 33) - 0.55f) * (1 - y);
        // Metres to the nearest edge, so that joints are equally wide both ways although panels
        // aren't square. For x = 0.2, y = 0.5 it is the smaller of 0.36 and 0.6.
        var joint = MathF.Min(MathF.Min(x, 1 - x) * 1.8f, MathF.Min(y, 1 - y) * 1.2f);
        light *= (1 - 0.62f * Near(joint, 0.006f, 0.004f)) * (1 - 0.1f * Near(joint, 0, 0.05f));
        // Abs folds the panel onto one quarter, so one distance yields four holes, each 0.504 m
        // beside and 0.36 m above or below the middle.
        var hole = new Vector2((Abs(x - 0.5f) - 0.28f) * 1.8f, (Abs(y - 0.5f) - 0.3f) * 1.2f).Length();
        light *= 1 - 0.66f * Near(hole, 0.017f, 0.005f);
        return new Vector3(light, light * 0.99f, light * 0.965f);
    });

    /// <summary>Painted bricks, 2 m square.</summary>
    public static Texture Bricks { get; } = Paint("Bricks", 1024, 1024, (u, v) =>
    {
        const int rows = 26;
        const int columns = 8;
        var row = (int)(v * rows);
        // Odd rows shift by half a brick, so x can pass 8. The remainder by columns below then
        // gives both halves of a brick cut by the picture's edge the same number, and so the same
        // color. The number of rows must stay even for the pattern to go on above.
        var x = u * columns + row % 2 * 0.5f;
        var (across, up) = (x % 1, v * rows % 1);
        var edge = MathF.Min(MathF.Min(across, 1 - across) * 2 / columns, MathF.Min(up, 1 - up) * 2 / rows);
        var rough = Clouds(u, v, 30, 5, 44);
        var brick = new Vector3(0.78f, 0.76f, 0.72f) * (0.82f + 0.22f * Chance((int)x % columns, row, 42) + 0.35f * (rough - 0.5f));
        if (Chance((int)x % columns, row, 43) > 0.9f) brick *= new Vector3(0.82f, 0.7f, 0.62f);
        brick *= 1 - 0.2f * Near(edge, 0.006f, 0.008f);
        var mortar = new Vector3(0.5f, 0.485f, 0.46f) * (0.8f + 0.4f * rough);
        return Vector3.Lerp(brick, mortar, Near(edge, 0.0035f + 0.004f * (Clouds(u, v, 40, 3, 71) - 0.5f), 0.003f));
    });

    /// <summary>Eight planks, one above the other.</summary>
    public static Texture Planks { get; } = Paint("Planks", 512, 512, (u, v) =>
    {
        var own = Chance((int)(v * 8), 1, 31);
        // Scaling u below 1 stretches the grain along the planks, and each plank's own value
        // shifts it, so that neighbours differ.
        var grain = Clouds(u * 0.25f + own * 0.7f, v, 64, 4, 32) * 0.5f + Clouds(u * 0.5f + own, v, 16, 3, 37) * 0.5f;
        // The sine turns smooth noise into rings; a full ring passes whenever the grain changes by
        // 1/7.
        var ring = 0.5f + 0.5f * Sin((grain * 7 + own * 5) * Tau);
        var light = 0.62f + 0.3f * (own - 0.5f) + 0.2f * (ring - 0.5f) + 0.25f * (grain - 0.5f);
        var across = v * 8 % 1;
        light *= 1 - 0.6f * Near(MathF.Min(across, 1 - across), 0.01f, 0.02f);
        return new Vector3(light, light * 0.66f, light * 0.38f);
    });

    /// <summary>Pale stone with grey veins, in slabs of half the picture.</summary>
    public static Texture Marble { get; } = Paint("Marble", 1024, 1024, (u, v) =>
    {
        var clouds = Clouds(u, v, 4, 5, 61);
        // Veins follow the line where this is 0, and the clouds bend it: at clouds = 0.7 it lies
        // where the noise is 0.48 instead of 0.5.
        var vein = Abs(Clouds(u, v, 3, 6, 72) - 0.5f + 0.1f * (clouds - 0.5f));
        var light = 0.93f + 0.1f * (clouds - 0.5f) - 0.3f * Near(vein, 0, 0.012f) * clouds;
        var (x, y) = (u * 2 % 1, v * 2 % 1);
        light *= 1 - 0.35f * Near(MathF.Min(MathF.Min(x, 1 - x), MathF.Min(y, 1 - y)) * 2, 0.003f, 0.003f);
        return new Vector3(light, light * 0.985f, light * 0.955f);
    });
}
