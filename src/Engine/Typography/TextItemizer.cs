/*
 * Cuts a paragraph wherever the bidi level, face or span changes, so that each run can be shaped
 * in one call. Split returns the runs in text order with indices into the whole text, whereas
 * levels count from the paragraph's start. OrderVisually takes the shaped runs of one line and
 * rearranges them in place for drawing.
 */
using System.Text;

namespace Duneshift.Engine.Typography;

/// <summary>Splits a paragraph into runs of the same direction, font and span.</summary>
internal static class TextItemizer
{
    public static List<TextRun> Split(
        string text, int start, int end, IReadOnlyList<TextSpan> spans, FontWeight weight, out byte baseLevel)
    {
        var runs = new List<TextRun>();
        Span<byte> levels = end - start <= 512 ? stackalloc byte[end - start] : new byte[end - start];
        baseLevel = BidiLevels.Resolve(text.AsSpan(start, end - start), levels);

        var span = 0;
        Face? face = null;
        var runStart = start;
        for (var i = start; i < end;)
        {
            Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out var length);
            // Spans must be sorted by Start, because this search only moves forward.
            var nextSpan = span;
            while (nextSpan + 1 < spans.Count && spans[nextSpan + 1].Start <= i) nextSpan++;
            var nextFace = spans[nextSpan].Picture != null ? null : Faces.For(rune, weight, face);
            if (i > runStart && (nextSpan != span || nextFace != face || levels[i - start] != levels[runStart - start]))
            {
                runs.Add(new TextRun(runStart, i, face, levels[runStart - start], spans[span]));
                runStart = i;
            }

            (span, face) = (nextSpan, nextFace);
            i += length;
        }

        if (end > runStart) runs.Add(new TextRun(runStart, end, face, levels[runStart - start], spans[span]));
        return runs;
    }

    /// <summary>L2: sorts the runs of a line from left to right.</summary>
    public static void OrderVisually(List<GlyphRun> runs)
    {
        var highest = 0;
        foreach (var run in runs) highest = Math.Max(highest, run.Run.Level);
        // Going down from the highest level keeps nested text readable: for A B C D E with levels
        // 0 1 2 2 1, level 2 gives A B D C E, then level 1 gives A E C D B.
        for (var level = highest; level > 0; level--)
        {
            for (var i = 0; i < runs.Count; i++)
            {
                if (runs[i].Run.Level < level) continue;
                var end = i;
                while (end < runs.Count && runs[end].Run.Level >= level) end++;
                runs.Reverse(i, end - i);
                i = end;
            }
        }
    }
}
