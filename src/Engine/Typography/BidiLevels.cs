using System.Buffers;
using System.Text;

namespace Duneshift.Engine.Typography;

/// <summary>
/// The Unicode bidirectional algorithm (UAX #9) for one paragraph: an embedding level for every char, even for
/// left-to-right and odd for right-to-left. Rule names in the comments are those of the standard.
/// </summary>
internal static class BidiLevels
{
    /// <summary>Fills in the levels and returns the paragraph's own.</summary>
    /// <param name="paragraph">Text without line breaks, or with one at its end.</param>
    /// <param name="levels">Receives a level for each char.</param>
    public static byte Resolve(ReadOnlySpan<char> paragraph, Span<byte> levels)
    {
        var classes = ArrayPool<BidiClass>.Shared.Rent(paragraph.Length);
        try
        {
            var kinds = classes.AsSpan(0, paragraph.Length);
            var simple = true;
            for (var i = 0; i < paragraph.Length;)
            {
                Rune.DecodeFromUtf16(paragraph[i..], out var rune, out var length);
                var kind = BidiClasses.Of(rune.Value);
                simple &= kind is BidiClass.L or BidiClass.EN or BidiClass.ES or BidiClass.ET or BidiClass.CS or BidiClass.NSM
                    or BidiClass.WS or BidiClass.ON;
                kinds.Slice(i, length).Fill(kind);
                i += length;
            }

            if (simple)
            {
                levels[..paragraph.Length].Clear();
                return 0;
            }

            var level = (byte)(FirstStrong(kinds) == 1 ? 1 : 0);
            new BidiParagraph(paragraph, kinds, levels[..paragraph.Length], level).Resolve();
            return level;
        }
        finally
        {
            ArrayPool<BidiClass>.Shared.Return(classes);
        }
    }

    /// <summary>P2 and P3: 0 or 1 by the first strong character outside of isolates, or -1 if there is none.</summary>
    public static int FirstStrong(ReadOnlySpan<BidiClass> kinds)
    {
        var isolates = 0;
        foreach (var kind in kinds)
        {
            switch (kind)
            {
                case BidiClass.LRI or BidiClass.RLI or BidiClass.FSI: isolates++; break;
                case BidiClass.PDI when isolates == 0: return -1;
                case BidiClass.PDI: isolates--; break;
                case BidiClass.L when isolates == 0: return 0;
                case BidiClass.R or BidiClass.AL when isolates == 0: return 1;
            }
        }

        return -1;
    }
}
