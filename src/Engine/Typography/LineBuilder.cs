/*
 * Splits a text at its newlines, shapes each paragraph and wraps it to the width and line limit of
 * the format. A paragraph is measured from one shaping of the whole, and if it is too wide,
 * FindBreak picks the end of each line and that part is shaped again. The last permitted line is
 * cut and given an ellipsis if the paragraph overflows it. Lines collect in m_Lines, so Build is
 * meant to be called once per object.
 */
namespace Duneshift.Engine.Typography;

/// <summary>Breaks the paragraphs of a text into lines.</summary>
internal sealed class LineBuilder(string text, IReadOnlyList<TextSpan> spans, TextFormat format)
{
    private const string Ellipsis = "\u2026";

    private readonly List<TextLine> m_Lines = [];

    /// <summary>True if text was replaced by an ellipsis.</summary>
    public bool IsCutShort { get; private set; }

    /// <summary>True if a word was too wide for a line and had to be split.</summary>
    public bool TearsWord { get; private set; }

    public List<TextLine> Build()
    {
        var start = 0;
        // The comparison includes the length, so an empty text gives one empty line and "a\n"
        // gives two lines.
        while (start <= text.Length && !IsFull)
        {
            var end = text.IndexOf('\n', start);
            if (end < 0) end = text.Length;
            AddParagraph(start, end);
            start = end + 1;
        }

        return m_Lines;
    }

    /// <summary>
    /// A MaxLines of zero or less means no limit.
    /// </summary>
    private bool IsFull => format.MaxLines > 0 && m_Lines.Count >= format.MaxLines;

    private void AddParagraph(int start, int end)
    {
        if (start == end)
        {
            m_Lines.Add(new TextLine([], false));
            return;
        }

        var runs = TextItemizer.Split(text, start, end, spans, format.Weight, out var baseLevel);
        var shaped = runs.ConvertAll(run => TextShaper.Shape(text, run, format));
        var width = 0f;
        foreach (var run in shaped) width += run.Width;
        if (format.WrapsAt <= 0 || width <= format.WrapsAt)
        {
            AddLine(shaped, baseLevel);
            return;
        }

        // One more than there are characters, because the end of the text is looked up too.
        var advances = new float[text.Length + 1];
        // Sums widths by char: glyphs of the same char add up, and a char without a glyph of its
        // own, such as the second of a ligature, counts as 0.
        foreach (var run in shaped)
            for (var i = 0; i < run.Advances.Length; i++) advances[run.Chars[i]] += run.Advances[i];
        while (start < end && !IsFull)
        {
            var isLast = format.MaxLines > 0 && m_Lines.Count == format.MaxLines - 1;
            var next = FindBreak(advances, start, end, isLast, out var isCut);
            if (isCut) AddCutLine(start, next);
            else AddLine(ShapePart(runs, start, TrimEnd(start, next)), baseLevel);
            start = next;
        }
    }

    /// <summary>Finds where the current line ends.</summary>
    private int FindBreak(float[] advances, int start, int end, bool isLast, out bool isCut)
    {
        isCut = false;
        var width = 0f;
        var room = format.WrapsAt;
        var lastBreak = -1;
        for (var i = start; i < end; i++)
        {
            // With room for 100 and chars 30 wide, "ab cd" overflows at "c". The last break is
            // then 3, before "c", and the space is trimmed from the first line.
            if (i > start && LineBreaks.IsAllowedBefore(text, i)) lastBreak = i;
            width += advances[i];
            // A space may overhang the edge, since TrimEnd removes it from the end of the line.
            if (width <= room || text[i] == ' ') continue;
            if (isLast)
            {
                isCut = true;
                return CutFor(advances, start, i);
            }

            if (lastBreak > 0) return lastBreak;
            TearsWord = true;
            while (i > start + 1 && !LineBreaks.StartsLetter(text, i)) i--;
            // Going at least one char forward keeps the loop in AddParagraph from standing still
            // when even one letter is too wide.
            return Math.Max(i, start + 1);
        }

        return end;
    }

    /// <summary>Finds how much of the line fits if an ellipsis follows.</summary>
    private int CutFor(float[] advances, int start, int end)
    {
        var width = 0f;
        for (var i = start; i <= end; i++) width += advances[i];
        // One font size is held back for the ellipsis. The end also moves left until a letter
        // begins there, but not below start + 1.
        while (end > start + 1 && (width > format.WrapsAt - format.Size || !LineBreaks.StartsLetter(text, end)))
            width -= advances[end--];
        return end;
    }

    private void AddCutLine(int start, int end)
    {
        IsCutShort = true;
        // The text before start is kept so that positions in spans still fit. The runs are split
        // anew because the ellipsis needs a run and font too.
        var kept = text[..TrimEnd(start, end)] + Ellipsis;
        var runs = TextItemizer.Split(kept, start, kept.Length, spans, format.Weight, out var baseLevel);
        AddLine(runs.ConvertAll(run => TextShaper.Shape(kept, run, format)), baseLevel);
    }

    /// <summary>
    /// Stops after the first char, so a part made only of spaces keeps one.
    /// </summary>
    private int TrimEnd(int start, int end)
    {
        while (end > start + 1 && text[end - 1] == ' ') end--;
        return end;
    }

    private List<GlyphRun> ShapePart(List<TextRun> runs, int start, int end)
    {
        var shaped = new List<GlyphRun>();
        foreach (var run in runs)
        {
            // Clips each run to the line; a run wholly outside ends up with Start at or past End
            // and is skipped.
            var part = run with { Start = Math.Max(run.Start, start), End = Math.Min(run.End, end) };
            if (part.Start < part.End) shaped.Add(TextShaper.Shape(text, part, format));
        }

        return shaped;
    }

    private void AddLine(List<GlyphRun> runs, byte baseLevel)
    {
        // Runs can be put in visual order only once the line's extent is known, because reordering
        // works within a line.
        TextItemizer.OrderVisually(runs);
        var width = 0f;
        foreach (var run in runs) width += run.Width;
        m_Lines.Add(new TextLine(runs, baseLevel % 2 == 1) { Width = width });
    }
}
