/*
 * Works out the levels of a paragraph in place, in the spans of kinds and levels that the caller
 * passes in. Resolve first pairs the isolates, then walks the text with a stack of embeddings to
 * set explicit levels, groups the characters into sequences, has a BidiSequence resolve each, and
 * resets the spaces last. SetExplicitLevels overwrites kinds, so later steps that need the real
 * class of a character use the copy taken at the start.
 */
namespace Duneshift.Engine.Typography;

/// <summary>Sets the explicit levels of a paragraph and finds the sequences that are resolved together.</summary>
internal readonly ref struct BidiParagraph(
    ReadOnlySpan<char> text, Span<BidiClass> kinds, Span<byte> levels, byte baseLevel)
{
    private const int DeepestLevel = 125;

    private readonly ReadOnlySpan<char> m_Text = text;
    private readonly Span<BidiClass> m_Kinds = kinds;
    private readonly Span<byte> m_Levels = levels;

    public void Resolve()
    {
        var original = m_Kinds.ToArray();
        // Needs the isolate kinds as they came, before an override can replace them.
        var matching = MatchIsolates();
        SetExplicitLevels(matching);
        // Keeps the levels as the explicit rules left them, whatever is written to m_Levels
        // afterwards.
        var explicitLevels = m_Levels.ToArray();
        foreach (var sequence in FindSequences(original, matching))
            new BidiSequence(this, sequence, original, matching, explicitLevels, baseLevel).Resolve();
        ResetSpaces(original);
    }

    public ReadOnlySpan<char> Text => m_Text;

    public Span<BidiClass> Kinds => m_Kinds;

    public Span<byte> Levels => m_Levels;

    /// <summary>BD9: the end of every isolate by its start and vice versa; -1 for all other places.</summary>
    private int[] MatchIsolates()
    {
        var matching = new int[m_Kinds.Length];
        Array.Fill(matching, -1);
        // The innermost open start takes the next end: starts at 0 and 2 with ends at 4 and 6 give
        // the pairs 2-4 and 0-6. A start or end without a partner keeps -1.
        var open = new Stack<int>();
        for (var i = 0; i < m_Kinds.Length; i++)
        {
            if (m_Kinds[i] is BidiClass.LRI or BidiClass.RLI or BidiClass.FSI) open.Push(i);
            else if (m_Kinds[i] == BidiClass.PDI && open.TryPop(out var start)) (matching[start], matching[i]) = (i, start);
        }

        return matching;
    }

    /// <summary>X1 to X9. Characters that the algorithm removes get the level of the character before them.</summary>
    private void SetExplicitLevels(int[] matching)
    {
        // The bottom entry stands for the paragraph and is never popped, so Peek always finds one.
        var stack = new Stack<(byte Level, BidiClass? Override, bool Isolate)>();
        stack.Push((baseLevel, null, false));
        // The overflow counters stand for starts that got no stack entry, so that their ends do
        // not pop the entry of another. validIsolates equals the number of isolate entries on the
        // stack.
        int overflownIsolates = 0, overflownEmbeddings = 0, validIsolates = 0;
        for (var i = 0; i < m_Kinds.Length; i++)
        {
            var kind = m_Kinds[i];
            var top = stack.Peek();
            m_Levels[i] = top.Level;
            switch (kind)
            {
                case BidiClass.RLE or BidiClass.LRE or BidiClass.RLO or BidiClass.LRO:
                {
                    var level = Next(top.Level, kind is BidiClass.RLE or BidiClass.RLO);
                    // After one overflow, further starts overflow even if their level would fit:
                    // at 124, LRE needs 126 and fails, and an RLE after it is refused although it
                    // needs only 125. Within an overflown isolate embeddings are not even counted,
                    // because its end closes them all.
                    if (level <= DeepestLevel && overflownIsolates == 0 && overflownEmbeddings == 0)
                        stack.Push((level, kind == BidiClass.RLO ? BidiClass.R : kind == BidiClass.LRO ? BidiClass.L : null, false));
                    else if (overflownIsolates == 0) overflownEmbeddings++;
                    m_Kinds[i] = BidiClass.BN;
                    break;
                }

                case BidiClass.RLI or BidiClass.LRI or BidiClass.FSI:
                {
                    // Only the stored kind changes; the tests below still use the local one.
                    if (top.Override is { } forced) m_Kinds[i] = forced;
                    var rightToLeft = kind == BidiClass.RLI || (kind == BidiClass.FSI && IsRightToLeft(i, matching[i]));
                    var level = Next(top.Level, rightToLeft);
                    if (level <= DeepestLevel && overflownIsolates == 0 && overflownEmbeddings == 0)
                    {
                        validIsolates++;
                        stack.Push((level, null, true));
                    }
                    else
                    {
                        overflownIsolates++;
                    }

                    break;
                }

                case BidiClass.PDI:
                {
                    if (overflownIsolates > 0)
                    {
                        overflownIsolates--;
                    }
                    else if (validIsolates > 0)
                    {
                        // The end of an isolate also closes the embeddings left open inside it, so
                        // entries are popped down to and including that of the isolate.
                        overflownEmbeddings = 0;
                        while (!stack.Pop().Isolate) { }
                        validIsolates--;
                    }

                    // Read again after the pops, so that the end gets the level outside the
                    // isolate, like its start.
                    top = stack.Peek();
                    m_Levels[i] = top.Level;
                    if (top.Override is { } forced) m_Kinds[i] = forced;
                    break;
                }

                case BidiClass.PDF:
                    // Closes an overflown embedding first, and never an isolate or the paragraph's
                    // own entry.
                    if (overflownIsolates == 0 && overflownEmbeddings > 0) overflownEmbeddings--;
                    else if (overflownIsolates == 0 && !top.Isolate && stack.Count > 1) stack.Pop();
                    m_Kinds[i] = BidiClass.BN;
                    break;

                case BidiClass.B:
                    m_Levels[i] = baseLevel;
                    break;

                case BidiClass.BN:
                    break;

                default:
                    if (top.Override is { } direction) m_Kinds[i] = direction;
                    break;
            }
        }
    }

    /// <summary>
    /// The next higher odd or even level: from 0 to 1 or 2, from 1 to 3 or 2. The highest result is
    /// 127, from 125, so it fits a byte.
    /// </summary>
    private static byte Next(byte level, bool rightToLeft) => (byte)(rightToLeft ? (level + 1) | 1 : (level + 2) & ~1);

    /// <summary>
    /// The kinds after start are still unchanged, as the walk has not reached them. An isolate
    /// without an end is searched to the end of the paragraph, and one without a strong character
    /// counts as left-to-right.
    /// </summary>
    private bool IsRightToLeft(int start, int end) =>
        BidiLevels.FirstStrong(m_Kinds[(start + 1)..(end < 0 ? m_Kinds.Length : end)]) == 1;

    /// <summary>X10: runs of the same level, joined across the isolates between them.</summary>
    private List<List<int>> FindSequences(BidiClass[] original, int[] matching)
    {
        var runs = new List<List<int>>();
        var runOf = new Dictionary<int, List<int>>();
        for (var i = 0; i < m_Kinds.Length; i++)
        {
            // Removed characters belong to no run and do not break one either.
            if (m_Kinds[i] == BidiClass.BN) continue;
            var goesOn = runs.Count > 0 && m_Levels[runs[^1][^1]] == m_Levels[i];
            if (!goesOn) runs.Add([]);
            runs[^1].Add(i);
            // Only the first index of a run is a key, which is enough to find the run that a
            // matching PDI begins.
            if (!goesOn) runOf[i] = runs[^1];
        }

        var sequences = new List<List<int>>();
        foreach (var run in runs)
        {
            // This run is appended to the one that ends with the matching isolate start, so it
            // must not form a sequence of its own.
            if (original[run[0]] == BidiClass.PDI && matching[run[0]] >= 0) continue;
            var sequence = run;
            // For a letter, RLI, a letter, PDI and a letter at levels 0, 0, 1, 0, 0 the runs are
            // [0, 1], [2] and [3, 4], which give the sequences [0, 1, 3, 4] and [2].
            while (original[sequence[^1]] is BidiClass.LRI or BidiClass.RLI or BidiClass.FSI
                && matching[sequence[^1]] is >= 0 and var end && runOf.TryGetValue(end, out var next))
            {
                sequence.AddRange(next);
            }

            sequences.Add(sequence);
        }

        return sequences;
    }

    /// <summary>L1: separators, and spaces before them or at the end, get the paragraph's level.</summary>
    private void ResetSpaces(BidiClass[] original)
    {
        // Walking backwards, a separator switches this on and any character other than spaces and
        // formatting switches it off: in letter, space, tab, letter, only the tab and the space
        // are reset.
        var trailing = true;
        for (var i = original.Length - 1; i >= 0; i--)
        {
            var kind = original[i];
            if (kind is BidiClass.B or BidiClass.S) trailing = true;
            else if (kind is not (BidiClass.WS or BidiClass.LRI or BidiClass.RLI or BidiClass.FSI or BidiClass.PDI or BidiClass.BN
                or BidiClass.LRE or BidiClass.RLE or BidiClass.LRO or BidiClass.RLO or BidiClass.PDF)) trailing = false;
            if (trailing) m_Levels[i] = baseLevel;
        }
    }
}
