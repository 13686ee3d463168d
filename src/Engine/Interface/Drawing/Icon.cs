using SkiaSharp;

namespace Duneshift.Engine.Interface;

/// <summary>An icon made of SVG paths on a 24 by 24 grid: a filled part, lines of width 2, or both.</summary>
public sealed class Icon
{
    /// <param name="paths">SVG path data of the filled part, optionally followed by a "|" and the lines.</param>
    public Icon(string paths)
    {
        var bar = paths.IndexOf('|');
        var (filled, lines) = bar < 0 ? (paths, "") : (paths[..bar], paths[(bar + 1)..]);
        if (filled.Length > 0)
        {
            Filled = SKPath.ParseSvgPathData(filled);
            Filled.FillType = SKPathFillType.EvenOdd;
        }

        if (lines.Length > 0) Lines = SKPath.ParseSvgPathData(lines);
    }

    internal SKPath? Filled { get; }

    internal SKPath? Lines { get; }
}
