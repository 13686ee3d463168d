using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Maps.Plants;

/// <summary>Paints a distant tree into a cell of a picture, for a flat card that replaces its model.</summary>
internal static class FarTreePainter
{
    /// <summary>The cell is painted this many times larger and scaled down.</summary>
    private const int Fineness = 2;

    private const int Size = PlantPicture.CellSize * Fineness;

    /// <summary>The green of trunks, which tells them from twigs: those have none. Leaves have more than <see cref="LeastLeaf"/>.</summary>
    private const float Trunk = 0.1f;

    private const float LeastLeaf = 0.15f;

    /// <summary>Metres by which leaves come forward, or the trunk of a snowy fir would shine through as a row of dark dots.</summary>
    private const float LeafLead = 0.5f;

    /// <summary>The share of a picture that stays empty above its tree.</summary>
    public const float Headroom = 0.04f;

    /// <summary>Half the width, and the lower and upper edge, of a tree's card.</summary>
    public static (float HalfWidth, float Bottom, float Top) Frame(Mesh tree)
    {
        var (halfWidth, top) = (0f, 0f);
        for (var i = 0; i < tree.Positions.Length; i++)
        {
            var card = CardSize(tree, i);
            halfWidth = MathF.Max(halfWidth, MathF.Abs(tree.Positions[i].X) + card);
            top = MathF.Max(top, tree.Positions[i].Y + card);
        }

        return (halfWidth, 0, top / (1 - Headroom));
    }

    /// <param name="thickness">Pixels added around it, so that thin parts stay visible when the picture is scaled down.</param>
    public static byte[] Paint(Mesh tree, PlantPicture picture, int thickness)
    {
        var (halfWidth, _, top) = Frame(tree);
        var colors = new Vector4[Size * Size];
        var depths = new float[Size * Size];
        Array.Fill(depths, float.MaxValue);
        var corners = new (Vector3 Place, Vector2 Uv)[3];
        for (var i = 0; i < tree.Indices.Length; i += 3)
        {
            for (var c = 0; c < 3; c++)
            {
                var corner = (int)tree.Indices[i + c];
                var place = tree.Positions[corner] + Turned(tree, corner);
                corners[c] = (new Vector3((place.X / halfWidth + 1) / 2 * Size, (1 - place.Y / top) * Size, place.Z),
                    tree.TextureCoordinates![corner]);
            }

            Fill(tree, (int)tree.Indices[i], corners, picture, colors, depths);
        }

        var pixels = Average(colors);
        for (var i = 0; i < thickness; i++) Thicken(pixels, withWood: i == 0);
        return pixels;
    }

    /// <param name="withWood">Trunks need less than the tips of leaves, or they would seem to shrink when the tree comes near.</param>
    private static void Thicken(byte[] pixels, bool withWood)
    {
        const int row = PlantPicture.CellSize * 4;
        var thin = pixels.ToArray();
        for (var i = row; i < pixels.Length - row; i += 4)
        {
            foreach (var neighbour in (ReadOnlySpan<int>)[i - 4, i + 4, i - row, i + row])
                if (thin[neighbour + 3] > pixels[i + 3] && (withWood || thin[neighbour + 1] > LeastLeaf * 255)) thin.AsSpan(neighbour, 4).CopyTo(pixels.AsSpan(i));
        }
    }

    private static void Fill(
        Mesh tree, int corner, (Vector3 Place, Vector2 Uv)[] corners, PlantPicture picture, Vector4[] colors, float[] depths)
    {
        var (a, b, c) = (corners[0].Place, corners[1].Place, corners[2].Place);
        var area = Cross(a, b, c);
        if (MathF.Abs(area) < 1e-4f) return;
        var isWood = tree.Colors![corner] >> 24 == 255;
        var openness = (tree.Colors[corner] & 255) / 255f;
        var normal = tree.Normals[corner];
        var (left, right) = Span(a.X, b.X, c.X);
        var (upper, lower) = Span(a.Y, b.Y, c.Y);
        for (var y = upper; y <= lower; y++)
        {
            for (var x = left; x <= right; x++)
            {
                var point = new Vector3(x + 0.5f, y + 0.5f, 0);
                var (wa, wb, wc) = (Cross(b, c, point) / area, Cross(c, a, point) / area, Cross(a, b, point) / area);
                if (wa < 0 || wb < 0 || wc < 0) continue;
                var look = isWood ? new Vector4(0.6f, 0, 0.5f, 1)
                    : picture.At(corners[0].Uv * wa + corners[1].Uv * wb + corners[2].Uv * wc);
                var isLeaf = look.Y > LeastLeaf;
                var depth = a.Z * wa + b.Z * wb + c.Z * wc - (isLeaf ? LeafLead : 0);
                if (look.W < 0.5f || depth >= depths[x + y * Size]) continue;
                depths[x + y * Size] = depth;
                var lean = new Vector2(normal.X + (look.Z - 0.5f) * 0.8f, normal.Y + ((look.Y - 0.3f) / 0.7f - 0.5f) * 0.8f);
                if (lean.Length() > 1) lean = Vector2.Normalize(lean);
                // The same shade as that of twigs nearby, or frosted trees would turn from grey to white on the way to them.
                var shade = isLeaf ? openness : 0.55f + 0.45f * openness;
                colors[x + y * Size] = new Vector4(look.X * shade, isLeaf ? 0.3f + 0.7f * (lean.Y * 0.5f + 0.5f) : isWood ? Trunk : 0,
                    lean.X * 0.5f + 0.5f, 1);
            }
        }
    }

    private static byte[] Average(Vector4[] colors)
    {
        var pixels = new byte[PlantPicture.CellSize * PlantPicture.CellSize * 4];
        for (var i = 0; i < pixels.Length / 4; i++)
        {
            var sum = Vector4.Zero;
            var (x, y) = (i % PlantPicture.CellSize * Fineness, i / PlantPicture.CellSize * Fineness);
            for (var part = 0; part < Fineness * Fineness; part++)
                sum += colors[x + part % Fineness + (y + part / Fineness) * Size];
            if (sum.W == 0) continue;
            for (var channel = 0; channel < 3; channel++) pixels[i * 4 + channel] = (byte)(sum[channel] / sum.W * 255);
            pixels[i * 4 + 3] = (byte)(sum.W / (Fineness * Fineness) * 255);
        }

        return pixels;
    }

    /// <summary>
    /// The vertex positions of a card that turns to the camera. They are all in its middle in the mesh; here the camera looks
    /// straight ahead.
    /// </summary>
    private static Vector3 Turned(Mesh tree, int corner)
    {
        var size = CardSize(tree, corner);
        if (size == 0) return Vector3.Zero;
        var uv = tree.TextureCoordinates![corner] * 4;
        return new Vector3(MathF.Round(uv.X - MathF.Floor(uv.X)) * 2 - 1, 1 - MathF.Round(uv.Y - MathF.Floor(uv.Y)) * 2, 0)
            * size;
    }

    private static float CardSize(Mesh tree, int corner)
    {
        var size = tree.Colors![corner] >> 24;
        return size == 255 ? 0 : size / 255f * PlantShape.CardScale;
    }

    private static (int From, int To) Span(float a, float b, float c) => (
        Math.Clamp((int)MathF.Min(a, MathF.Min(b, c)), 0, Size - 1), Math.Clamp((int)MathF.Max(a, MathF.Max(b, c)), 0, Size - 1));

    private static float Cross(Vector3 a, Vector3 b, Vector3 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
}
