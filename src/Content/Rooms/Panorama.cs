using System.Runtime.InteropServices;
using Duneshift.Engine.Drawing;
using static System.MathF;

namespace Duneshift.Content.Rooms;

/// <summary>
/// The light of a room on cars and people: a picture of the surroundings for reflections, and the light from all sides.
/// </summary>
internal sealed class Panorama(RoomDraft room, RoomScene scene)
{
    private const int Size = 1024;
    private const int Looks = 512;

    /// <summary>How bright the floor right below a car appears in its reflections, since the car casts a shadow on it.</summary>
    private const float LeastFloor = 0.12f;

    private const float FloorBelow = 0.45f;

    public Vector3 Eye { get; } = new(0, 1.3f, 0);

    /// <summary>Paints the surroundings as an unfolded octahedron: up is in the middle, down in the corners.</summary>
    public Texture Paint()
    {
        var light = new Vector3[Size * Size];
        Parallel.For(0, Size, y =>
        {
            for (var x = 0; x < Size; x++) light[y * Size + x] = Look(x + 0.5f, y + 0.5f);
        });
        var pixels = new uint[Size * Size];
        Parallel.For(0, Size, y =>
        {
            for (var x = 0; x < Size; x++) pixels[y * Size + x] = LightCode.Of(IsEdge(light, x, y) ? Soft(x, y) : light[y * Size + x]);
        });
        return Texture.FromPixels(
            $"{room.Name}Around_Light", Size, Size, MemoryMarshal.AsBytes<uint>(pixels).ToArray(), isColor: false);
    }

    /// <summary>
    /// The light around a car as nine spherical harmonics, averaged over all places where cars and people may stand.
    /// </summary>
    public Vector3[] Measure()
    {
        var sums = new Vector3[Harmonics.Count];
        foreach (var stand in room.Stands)
        foreach (var way in Harmonics.Directions(Looks))
        {
            var share = (way.Y < 0 ? FloorBelow : 1) / (Looks * room.Stands.Length);
            Harmonics.Add(sums, way, Vector3.Min(scene.Seen(stand, way), new Vector3(40)) * share);
        }

        return sums;
    }

    /// <summary>Whether a texel is at the edge of a lamp. Lamps are so bright that their edges need many samples.</summary>
    private static bool IsEdge(Vector3[] light, int x, int y)
    {
        var (least, most) = (float.MaxValue, 0f);
        for (var dy = -1; dy <= 1; dy++)
        for (var dx = -1; dx <= 1; dx++)
        {
            var there = light[Math.Clamp(y + dy, 0, Size - 1) * Size + Math.Clamp(x + dx, 0, Size - 1)];
            var strength = MathF.Max(there.X, MathF.Max(there.Y, there.Z));
            (least, most) = (MathF.Min(least, strength), MathF.Max(most, strength));
        }

        return most - least > 1;
    }

    /// <summary>The weighted mean of many samples within 1.6 texels.</summary>
    private Vector3 Soft(int x, int y)
    {
        const int steps = 8;
        const float reach = 1.6f;
        var (sum, weight) = (Vector3.Zero, 0f);
        for (var i = 0; i < steps * steps; i++)
        {
            var off = new Vector2((i % steps + 0.5f) / steps * 2 - 1, (i / steps + 0.5f) / steps * 2 - 1);
            var share = (1 - Abs(off.X)) * (1 - Abs(off.Y));
            sum += Look(x + 0.5f + off.X * reach, y + 0.5f + off.Y * reach) * share;
            weight += share;
        }

        return sum / weight;
    }

    private Vector3 Look(float x, float y)
    {
        var flat = new Vector2(x, y) / Size * 2 - Vector2.One;
        var height = 1 - Abs(flat.X) - Abs(flat.Y);
        if (height < 0) flat = new Vector2((1 - Abs(flat.Y)) * SignOf(flat.X), (1 - Abs(flat.X)) * SignOf(flat.Y));
        var way = Vector3.Normalize(new Vector3(flat.X, height, flat.Y));
        var light = scene.Seen(Eye, way);
        if (way.Y >= 0) return light;
        // A car mainly reflects the floor near it, which is in its shadow.
        var distance = Eye.Y / -way.Y * Sqrt(1 - way.Y * way.Y);
        return light * MathF.Min(LeastFloor + 0.55f * distance, 1);
    }

    private static float SignOf(float value) => value < 0 ? -1 : 1;
}
