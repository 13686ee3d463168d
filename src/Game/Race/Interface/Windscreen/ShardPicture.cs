/*
 * Paints the cells of a ShardNet into a small texture whose pixels tell how each shard bends and
 * lights the view. Draw scales the net to the picture, and Fill writes one cell's look into the
 * pixels it covers. Pixel buffer and texture are kept between calls, so each Draw overwrites the
 * picture returned before.
 */
using Duneshift.Engine.Drawing;

namespace Duneshift.Game.Race.Interface;

/// <summary>The shards of a broken pane as <see cref="BrokenPane"/> takes them.</summary>
internal sealed class ShardPicture(ShardNet net)
{
    private const int Width = 640;

    private readonly Texture m_Picture = new() { Name = "Shards", IsColor = false, Repeats = false, HasMipmaps = false };
    private byte[] m_Pixels = [];

    /// <param name="size">The pane, in canvas units.</param>
    /// <param name="blow">Where it was hit, from its top left corner.</param>
    public Texture Draw(Vector2 size, Vector2 blow)
    {
        var scale = Width / size.X;
        // Keeps the pane's proportions: 1920 by 1080 gives a scale of 1/3 and a height of 360.
        var height = Math.Max(1, (int)MathF.Round(size.Y * scale));
        if (m_Pixels.Length != Width * height * 4) m_Pixels = new byte[Width * height * 4];
        // 128 is what Fill writes for a look of 0, so pixels outside all cells leave the view as
        // it is.
        m_Pixels.AsSpan().Fill(128);
        Span<Vector2> corners = stackalloc Vector2[4];
        for (var ring = 0; ring < ShardNet.Rings; ring++)
        {
            for (var ray = 0; ray < ShardNet.Rays; ray++)
            {
                // At ring 0 the first two corners are both the blow, so the innermost cells are
                // triangles.
                corners[0] = (blow + net.Corner(ring, ray)) * scale;
                corners[1] = (blow + net.Corner(ring, ray + 1)) * scale;
                corners[2] = (blow + net.Corner(ring + 1, ray + 1)) * scale;
                corners[3] = (blow + net.Corner(ring + 1, ray)) * scale;
                Fill(corners, height, net.LookAt(ring, ray));
            }
        }

        m_Picture.Replace(Width, height, m_Pixels);
        return m_Picture;
    }

    /// <summary>Fills a place between two rays and two rings row by row, between the edges that cross the row.</summary>
    private void Fill(ReadOnlySpan<Vector2> corners, int height, Vector3 look)
    {
        var (top, bottom) = (float.MaxValue, float.MinValue);
        foreach (var corner in corners) (top, bottom) = (MathF.Min(top, corner.Y), MathF.Max(bottom, corner.Y));
        // Maps -1 to 1, 0 to 128 and 1 to 255.
        var parts = Vector3.Clamp(look * 127 + new Vector3(128), Vector3.Zero, new Vector3(255));
        Span<float> crossings = stackalloc float[4];
        for (var y = Math.Max(0, (int)MathF.Floor(top)); y < Math.Min(height, bottom); y++)
        {
            var count = 0;
            for (var i = 0; i < 4; i++)
            {
                var (from, to) = (corners[i], corners[(i + 1) % 4]);
                // Skips edges with both ends on the same side of the row's middle. This drops
                // level edges, which would divide by zero below, and keeps the number of crossings
                // even.
                if (from.Y <= y + 0.5f == to.Y <= y + 0.5f) continue;
                crossings[count++] = from.X + (to.X - from.X) * (y + 0.5f - from.Y) / (to.Y - from.Y);
            }

            crossings[..count].Sort();
            for (var i = 0; i + 1 < count; i += 2)
            {
                // The right end is left out: crossings at 10.4 and 13.6 fill pixels 10 to 13, and
                // a neighbour sharing that edge goes on at 14.
                var (left, right) = ((int)MathF.Round(Math.Clamp(crossings[i], 0, Width)), (int)MathF.Round(Math.Clamp(crossings[i + 1], 0, Width)));
                for (var x = left; x < right; x++)
                {
                    var pixel = m_Pixels.AsSpan((y * Width + x) * 4, 3);
                    (pixel[0], pixel[1], pixel[2]) = ((byte)parts.X, (byte)parts.Y, (byte)parts.Z);
                }
            }
        }
    }
}
