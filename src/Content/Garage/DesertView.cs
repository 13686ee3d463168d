/*
 * Paints the view once, when the type is first used, and keeps it as a shared texture. Look gives
 * the colour of one point and works from back to front: sky, clouds, mountains, two rows of dunes
 * and the ground, each covering what came before.
 */
using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using static Duneshift.Content.Rooms.Grain;

namespace Duneshift.Content.Garage;

/// <summary>The view from the garage's windows: dunes in the evening, with distant mountains.</summary>
internal static class DesertView
{
    public static Texture Picture { get; } = Paint("Desert", 2048, 512, Look);

    private static Vector3 Look(float u, float v)
    {
        // v grows downwards, so height is 0 at the bottom edge and 1 at the top.
        var height = 1 - v;
        var color = Vector3.Lerp(new Vector3(1, 0.74f, 0.46f), new Vector3(0.62f, 0.74f, 0.92f), Blend.Step(0.15f, 0.75f, height));
        color = Vector3.Lerp(color, new Vector3(0.3f, 0.5f, 0.85f), Blend.Step(0.6f, 1.2f, height) * 0.8f);
        // Only noise above 0.52 shows as cloud; at 0.77 the clamp is full, and 0.6 keeps the sky
        // shining through.
        var cloud = Math.Clamp((Clouds(u, v * 3, 4, 5, 51) - 0.52f) * 4, 0, 1) * 0.6f * Blend.Step(0.2f, 0.5f, height);
        color = Vector3.Lerp(color, new Vector3(1, 0.9f, 0.8f), cloud) * 0.62f;
        var ridge = 0.3f + 0.05f * Waves(u, 0, 6, 52) + 0.012f * Waves(u, 0, 25, 53);
        if (height < ridge) color = Vector3.Lerp(new Vector3(0.3f, 0.17f, 0.14f), new Vector3(0.4f, 0.25f, 0.21f), height / ridge);
        // The farther row goes first, since Dune returns the colour behind it wherever the point
        // is above its crest.
        color = Dune(color, u, height, 0.2f, 9, 61, new Vector3(0.5f, 0.29f, 0.15f), new Vector3(0.27f, 0.15f, 0.12f));
        color = Dune(color, u, height, 0.16f, 6, 64, new Vector3(0.6f, 0.34f, 0.16f), new Vector3(0.3f, 0.155f, 0.1f));
        return height < 0.185f ? new Vector3(0.42f, 0.27f, 0.16f) * (0.8f + 0.2f * Waves(u, height, 60, 56)) : color;
    }

    /// <summary>A row of dunes, lit on the slopes that face the sun.</summary>
    private static Vector3 Dune(Vector3 behind, float u, float height, float foot, int count, int seed, Vector3 lit, Vector3 dark)
    {
        var here = Waves(u, 0, count, seed);
        var top = foot + 0.16f * here + 0.006f * Waves(u, 0, count * 5, seed + 1);
        if (height >= top) return behind;
        // Compares the crest with a point slightly further along; dividing by the count keeps that
        // step the same share of a dune in both rows.
        var slope = (Waves(u + 0.06f / count, 0, count, seed) - here) * 9 + 0.35f * (Waves(u, height, count * 12, seed + 2) - 0.5f);
        return Vector3.Lerp(lit, dark, Blend.Step(-0.35f, 0.35f, slope - 0.2f * (top - height) / 0.16f)) * (0.85f + 0.22f * height / top);
    }
}
