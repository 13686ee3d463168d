/*
 * Copies pictures line by line into one buffer, 4 bytes per pixel, and encodes it with
 * PictureFile; under a view that is shorter than its row, the bytes stay zero.
 */
using Duneshift.Engine.Packs;

namespace Duneshift.Pictures;

/// <summary>Lays views of one width side by side, row by row.</summary>
internal static class Sheet
{
    public static byte[] Write(IReadOnlyList<(byte[] Pixels, int Height)> views, int mostColumns, int width)
    {
        // There must be at least one view, since Chunk throws for a size of 0.
        var columns = Math.Min(mostColumns, views.Count);
        var rows = views.Chunk(columns).ToList();
        var line = width * 4;
        var sheet = new byte[line * columns * rows.Sum(HeightOf)];
        var top = 0;
        foreach (var row in rows)
        {
            for (var column = 0; column < row.Length; column++)
                for (var y = 0; y < row[column].Height; y++)
                    row[column].Pixels.AsSpan(y * line, line).CopyTo(sheet.AsSpan(((top + y) * columns + column) * line));
            top += HeightOf(row);
        }

        return PictureFile.Write(width * columns, top, sheet);
    }

    private static int HeightOf((byte[] Pixels, int Height)[] row) => row.Max(view => view.Height);
}
