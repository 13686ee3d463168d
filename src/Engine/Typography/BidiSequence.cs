/*
 * Resolves one isolating run sequence of the Unicode bidirectional algorithm, writing its results
 * into the Kinds and Levels of the shared paragraph. Resolve first derives the directions at both
 * ends, then runs the weak, bracket and neutral steps in that order, because each reads the
 * classes that the one before left in Kinds. Only then does it raise the levels. The arrays
 * original and explicitLevels are just read, so a step can still see what a character was before
 * it was rewritten.
 */
namespace Duneshift.Engine.Typography;

/// <summary>An isolating run sequence, in which weak and neutral characters get their direction from their neighbours.</summary>
internal readonly ref struct BidiSequence(
    BidiParagraph paragraph, List<int> places, BidiClass[] original, int[] matching, byte[] explicitLevels, byte baseLevel)
{
    private const string OpeningBrackets = "([{\u2045\u207D\u208D\u2329\u27E6\u27E8\u3008\u300A\u300C\u300E\u3010\u3014\uFF08\uFF3B\uFF5B\uFF62";
    private const string ClosingBrackets = ")]}\u2046\u207E\u208E\u232A\u27E7\u27E9\u3009\u300B\u300D\u300F\u3011\u3015\uFF09\uFF3D\uFF5D\uFF63";

    private readonly BidiParagraph m_Paragraph = paragraph;

    /// <summary>
    /// The first place stands for the whole sequence, so places must not be empty.
    /// </summary>
    private byte Level => explicitLevels[places[0]];

    private BidiClass Embedding => Level % 2 == 0 ? BidiClass.L : BidiClass.R;

    public void Resolve()
    {
        // Both boundaries are L or R, so the later steps have a strong direction even where the
        // sequence has no neighbour.
        var (before, after) = (Boundary(places[0], -1), BoundaryAfter());
        ResolveWeak(before);
        ResolveBrackets(before);
        ResolveNeutral(before, after);
        foreach (var place in places)
        {
            // I1 and I2.
            ref var level = ref m_Paragraph.Levels[place];
            var kind = m_Paragraph.Kinds[place];
            // Even levels run left to right, odd ones right to left. From level 0, R goes to 1 and
            // a number to 2; from level 1, L and numbers go to 2 while R stays.
            if (level % 2 == 0) level += (byte)(kind == BidiClass.R ? 1 : kind is BidiClass.AN or BidiClass.EN ? 2 : 0);
            else if (kind is BidiClass.L or BidiClass.AN or BidiClass.EN) level++;
        }
    }

    /// <summary>
    /// The index counts within the sequence, not the text: neighbours here may lie far apart in the
    /// text, with an isolate between them.
    /// </summary>
    private BidiClass this[int index]
    {
        get => m_Paragraph.Kinds[places[index]];
        set => m_Paragraph.Kinds[places[index]] = value;
    }

    /// <summary>
    /// Skips removed characters in the direction of step and compares levels with the first other
    /// one, or with baseLevel beyond the text. The higher level decides: 1 beside 0 gives R, 2
    /// beside 1 gives L.
    /// </summary>
    private BidiClass Boundary(int from, int step)
    {
        var level = Level;
        var i = from + step;
        while (i >= 0 && i < original.Length && IsRemoved(i)) i += step;
        var other = i >= 0 && i < original.Length ? explicitLevels[i] : baseLevel;
        return Math.Max(level, other) % 2 == 0 ? BidiClass.L : BidiClass.R;
    }

    private BidiClass BoundaryAfter()
    {
        var last = places[^1];
        // An isolate that is never closed (negative matching) has no continuation in this
        // sequence, so its end is compared with the paragraph level instead of the next character.
        var isOpenIsolate = original[last] is BidiClass.LRI or BidiClass.RLI or BidiClass.FSI && matching[last] < 0;
        if (!isOpenIsolate) return Boundary(last, 1);
        return Math.Max(Level, baseLevel) % 2 == 0 ? BidiClass.L : BidiClass.R;
    }

    private bool IsRemoved(int place) => original[place] is BidiClass.BN or BidiClass.LRE or BidiClass.RLE or BidiClass.LRO
        or BidiClass.RLO or BidiClass.PDF;

    /// <summary>W1 to W7: combining marks, numbers and the signs around them.</summary>
    private void ResolveWeak(BidiClass before)
    {
        var previous = before;
        for (var i = 0; i < places.Count; i++)
        {
            // A mark takes the class of the character before it, and since previous is updated
            // each time, a chain of marks takes the same one. After an isolate control it becomes
            // neutral.
            if (this[i] == BidiClass.NSM)
                this[i] = i > 0 && original[places[i - 1]] is BidiClass.LRI or BidiClass.RLI or BidiClass.FSI or BidiClass.PDI
                    ? BidiClass.ON : previous;
            previous = this[i];
        }

        var strong = before;
        for (var i = 0; i < places.Count; i++)
        {
            // This has to happen before AL is turned into R below, because European digits become
            // Arabic ones only after AL, not after R.
            if (this[i] is BidiClass.L or BidiClass.R or BidiClass.AL) strong = this[i];
            else if (this[i] == BidiClass.EN && strong == BidiClass.AL) this[i] = BidiClass.AN;
        }

        for (var i = 0; i < places.Count; i++)
            if (this[i] == BidiClass.AL) this[i] = BidiClass.R;

        // A separator needs a number on both sides, so the first and last places are left out. The
        // comma in "1,2" becomes EN; in "1,,2" neither comma does.
        for (var i = 1; i < places.Count - 1; i++)
        {
            var (left, right) = (this[i - 1], this[i + 1]);
            if (left != right) continue;
            if (this[i] == BidiClass.ES && left == BidiClass.EN) this[i] = BidiClass.EN;
            else if (this[i] == BidiClass.CS && left is BidiClass.EN or BidiClass.AN) this[i] = left;
        }

        for (var i = 0; i < places.Count; i++)
        {
            if (this[i] != BidiClass.ET) continue;
            var end = i;
            while (end < places.Count && this[end] == BidiClass.ET) end++;
            // A whole row of terminators follows one adjacent number: in "$$5" both signs become
            // EN. Without a number at either end, the row becomes neutral.
            var besideNumber = (i > 0 && this[i - 1] == BidiClass.EN) || (end < places.Count && this[end] == BidiClass.EN);
            for (; i < end; i++) this[i] = besideNumber ? BidiClass.EN : BidiClass.ON;
            i--;
        }

        strong = before;
        for (var i = 0; i < places.Count; i++)
        {
            // Separators that did not join a number above become neutral here, so this must follow
            // that step.
            if (this[i] is BidiClass.ES or BidiClass.CS) this[i] = BidiClass.ON;
            if (this[i] is BidiClass.L or BidiClass.R) strong = this[i];
            else if (this[i] == BidiClass.EN && strong == BidiClass.L) this[i] = BidiClass.L;
        }
    }

    /// <summary>N0: a pair of brackets gets the direction of its content, or of the text before it.</summary>
    private void ResolveBrackets(BidiClass before)
    {
        // Works as a stack of brackets still open, each with the closing one it waits for. The two
        // bracket strings must stay the same length and in the same order, as a position in one is
        // used in the other.
        var open = new List<(char Closing, int Index)>();
        var pairs = new List<(int Start, int End)>();
        for (var i = 0; i < places.Count; i++)
        {
            if (this[i] != BidiClass.ON) continue;
            var letter = Canonical(m_Paragraph.Text[places[i]]);
            if (OpeningBrackets.IndexOf(letter) is >= 0 and var kind)
            {
                // At 63 open brackets the search ends, but pairs found so far are still resolved.
                if (open.Count == 63) break;
                open.Add((Canonical(ClosingBrackets[kind]), i));
            }
            else if (ClosingBrackets.Contains(letter) && open.FindLastIndex(o => o.Closing == letter) is >= 0 and var match)
            {
                pairs.Add((open[match].Index, i));
                // Openings inside the matched one are dropped with it: in "([)" the round brackets
                // pair up and the square one stays unpaired.
                open.RemoveRange(match, open.Count - match);
            }
        }

        // Pairs were found in order of their closing brackets. Sorting by start puts an outer pair
        // before those within it, whose context may then be the outer bracket's new direction.
        pairs.Sort();
        foreach (var (start, end) in pairs)
        {
            if (DirectionInside(start, end, before) is not { } direction) continue;
            SetBracket(start, direction);
            SetBracket(end, direction);
        }
    }

    private static char Canonical(char bracket) => bracket switch
    {
        '\u2329' => '\u3008',
        '\u232A' => '\u3009',
        _ => bracket,
    };

    /// <summary>
    /// Returns null if nothing strong is inside, which leaves the brackets to ResolveNeutral. One
    /// character in the embedding direction settles it; if all are opposite, the nearest strong one
    /// before the opening bracket decides, or else the boundary.
    /// </summary>
    private BidiClass? DirectionInside(int start, int end, BidiClass before)
    {
        var holdsOpposite = false;
        for (var i = start + 1; i < end; i++)
        {
            if (Strong(this[i]) is not { } strong) continue;
            if (strong == Embedding) return Embedding;
            holdsOpposite = true;
        }

        if (!holdsOpposite) return null;
        var context = before;
        for (var i = start - 1; i >= 0; i--)
        {
            if (Strong(this[i]) is not { } strong) continue;
            context = strong;
            break;
        }

        return context != Embedding ? context : Embedding;
    }

    private void SetBracket(int index, BidiClass direction)
    {
        this[index] = direction;
        // Marks after a bracket follow its new direction. They are looked up in original because
        // ResolveWeak has already replaced NSM in Kinds.
        for (var i = index + 1; i < places.Count && original[places[i]] == BidiClass.NSM; i++) this[i] = direction;
    }

    /// <summary>
    /// N1 and N2: neutral characters get the direction of both neighbours if these agree, or else that of the embedding.
    /// </summary>
    private void ResolveNeutral(BidiClass before, BidiClass after)
    {
        for (var i = 0; i < places.Count; i++)
        {
            if (Strong(this[i]) != null) continue;
            var end = i;
            while (end < places.Count && Strong(this[end]) == null) end++;
            var left = i == 0 ? before : Strong(this[i - 1]);
            var right = end == places.Count ? after : Strong(this[end]);
            // Neither side is null here, since a neutral row is bounded by a strong class or by
            // the sequence boundary. Between R and a number both sides count as R, so the row
            // becomes R even at level 0.
            for (; i < end; i++) this[i] = left == right ? left!.Value : Embedding;
            i--;
        }
    }

    /// <summary>Numbers count as right-to-left when neighbours are compared.</summary>
    private static BidiClass? Strong(BidiClass kind) => kind switch
    {
        BidiClass.L => BidiClass.L,
        BidiClass.R or BidiClass.EN or BidiClass.AN => BidiClass.R,
        _ => null,
    };
}
