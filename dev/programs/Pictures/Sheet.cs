using Duneshift.Engine.Packs;

namespace Duneshift.Pictures;

/// <summary>Lays views of one size side by side, row by row.</summary>
internal static class Sheet
{
    public static byte[] Write(IReadOnlyList<byte[]> views, int mostColumns, int width, int height)
    {
        var columns = Math.Min(mostColumns, views.Count);
        var rows = (views.Count + columns - 1) / columns;
        var line = width * 4;
        var sheet = new byte[line * columns * height * rows];
        for (var i = 0; i < views.Count; i++)
            for (var y = 0; y < height; y++)
                views[i].AsSpan(y * line, line).CopyTo(sheet.AsSpan(((i / columns * height + y) * columns + i % columns) * line));
        return PictureFile.Write(width * columns, height * rows, sheet);
    }
}
