using System.Buffers;
using System.Text;

namespace Duneshift.Engine.Typography;

/// <summary>
/// The Unicode bidirectional algorithm (UAX #9) for one paragraph: an embedding level for every char, even for
/// left-to-right and odd for right-to-left. Rule names in the comments are those of the standard.
/// </summary>
internal static class BidiLevels
{
    private const int DeepestLevel = 125;
    private const string OpeningBrackets = "([{\u2045\u207D\u208D\u2329\u27E6\u27E8\u3008\u300A\u300C\u300E\u3010\u3014\uFF08\uFF3B\uFF5B\uFF62";
    private const string ClosingBrackets = ")]}\u2046\u207E\u208E\u232A\u27E7\u27E9\u3009\u300B\u300D\u300F\u3011\u3015\uFF09\uFF3D\uFF5D\uFF63";

    /// <summary>Fills the levels and returns that of the paragraph.</summary>
    /// <param name="paragraph">Text without line breaks, or with one at its end.</param>
    /// <param name="levels">Receives a level for each char.</param>
    /// <param name="baseLevel">0 or 1, or -1 to take the direction of the first strong character.</param>
    public static byte Resolve(ReadOnlySpan<char> paragraph, Span<byte> levels, int baseLevel = -1)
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

            if (simple && baseLevel <= 0)
            {
                levels[..paragraph.Length].Clear();
                return 0;
            }

            var level = (byte)(baseLevel >= 0 ? baseLevel : FirstStrong(kinds) == 1 ? 1 : 0);
            new Paragraph(paragraph, kinds, levels[..paragraph.Length], level).Resolve();
            return level;
        }
        finally
        {
            ArrayPool<BidiClass>.Shared.Return(classes);
        }
    }

    /// <summary>P2 and P3: 0 or 1 by the first strong character outside of isolates, -1 without one.</summary>
    private static int FirstStrong(ReadOnlySpan<BidiClass> kinds)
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

    private readonly ref struct Paragraph(
        ReadOnlySpan<char> text, Span<BidiClass> kinds, Span<byte> levels, byte baseLevel)
    {
        private readonly ReadOnlySpan<char> m_Text = text;
        private readonly Span<BidiClass> m_Kinds = kinds;
        private readonly Span<byte> m_Levels = levels;

        public void Resolve()
        {
            var original = m_Kinds.ToArray();
            var matching = MatchIsolates();
            SetExplicitLevels(matching);
            var explicitLevels = m_Levels.ToArray();
            foreach (var sequence in FindSequences(original, matching))
                new Sequence(this, sequence, original, matching, explicitLevels, baseLevel).Resolve();
            ResetSpaces(original);
        }

        public ReadOnlySpan<char> Text => m_Text;

        public Span<BidiClass> Kinds => m_Kinds;

        public Span<byte> Levels => m_Levels;

        /// <summary>BD9: for every isolate's start its end and the other way round, -1 where there is none.</summary>
        private int[] MatchIsolates()
        {
            var matching = new int[m_Kinds.Length];
            Array.Fill(matching, -1);
            var open = new Stack<int>();
            for (var i = 0; i < m_Kinds.Length; i++)
            {
                if (m_Kinds[i] is BidiClass.LRI or BidiClass.RLI or BidiClass.FSI) open.Push(i);
                else if (m_Kinds[i] == BidiClass.PDI && open.TryPop(out var start)) (matching[start], matching[i]) = (i, start);
            }

            return matching;
        }

        /// <summary>X1 to X9. Characters that the algorithm removes take the level of what comes before them.</summary>
        private void SetExplicitLevels(int[] matching)
        {
            var stack = new Stack<(byte Level, BidiClass? Override, bool Isolate)>();
            stack.Push((baseLevel, null, false));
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
                        if (level <= DeepestLevel && overflownIsolates == 0 && overflownEmbeddings == 0)
                            stack.Push((level, kind == BidiClass.RLO ? BidiClass.R : kind == BidiClass.LRO ? BidiClass.L : null, false));
                        else if (overflownIsolates == 0) overflownEmbeddings++;
                        m_Kinds[i] = BidiClass.BN;
                        break;
                    }

                    case BidiClass.RLI or BidiClass.LRI or BidiClass.FSI:
                    {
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
                            overflownEmbeddings = 0;
                            while (!stack.Pop().Isolate) { }
                            validIsolates--;
                        }

                        top = stack.Peek();
                        m_Levels[i] = top.Level;
                        if (top.Override is { } forced) m_Kinds[i] = forced;
                        break;
                    }

                    case BidiClass.PDF:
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

        private static byte Next(byte level, bool rightToLeft) => (byte)(rightToLeft ? (level + 1) | 1 : (level + 2) & ~1);

        private bool IsRightToLeft(int start, int end) =>
            FirstStrong(m_Kinds[(start + 1)..(end < 0 ? m_Kinds.Length : end)]) == 1;

        /// <summary>X10: runs of one level, joined across the isolates between them.</summary>
        private List<List<int>> FindSequences(BidiClass[] original, int[] matching)
        {
            var runs = new List<List<int>>();
            var runOf = new Dictionary<int, List<int>>();
            for (var i = 0; i < m_Kinds.Length; i++)
            {
                if (m_Kinds[i] == BidiClass.BN) continue;
                var goesOn = runs.Count > 0 && m_Levels[runs[^1][^1]] == m_Levels[i];
                if (!goesOn) runs.Add([]);
                runs[^1].Add(i);
                if (!goesOn) runOf[i] = runs[^1];
            }

            var sequences = new List<List<int>>();
            foreach (var run in runs)
            {
                if (original[run[0]] == BidiClass.PDI && matching[run[0]] >= 0) continue;
                var sequence = run;
                while (original[sequence[^1]] is BidiClass.LRI or BidiClass.RLI or BidiClass.FSI
                    && matching[sequence[^1]] is >= 0 and var end && runOf.TryGetValue(end, out var next))
                {
                    sequence.AddRange(next);
                }

                sequences.Add(sequence);
            }

            return sequences;
        }

        /// <summary>L1: separators, and the spaces before them and at the end, follow the paragraph.</summary>
        private void ResetSpaces(BidiClass[] original)
        {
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

    /// <summary>A stretch of one level, whose weak and neutral characters take their direction from their neighbours.</summary>
    private readonly ref struct Sequence(
        Paragraph paragraph, List<int> places, BidiClass[] original, int[] matching, byte[] explicitLevels, byte baseLevel)
    {
        private readonly Paragraph m_Paragraph = paragraph;

        private byte Level => explicitLevels[places[0]];

        private BidiClass Embedding => Level % 2 == 0 ? BidiClass.L : BidiClass.R;

        public void Resolve()
        {
            var (before, after) = (Boundary(places[0], -1), BoundaryAfter());
            ResolveWeak(before);
            ResolveBrackets(before);
            ResolveNeutral(before, after);
            foreach (var place in places)
            {
                // I1 and I2.
                ref var level = ref m_Paragraph.Levels[place];
                var kind = m_Paragraph.Kinds[place];
                if (level % 2 == 0) level += (byte)(kind == BidiClass.R ? 1 : kind is BidiClass.AN or BidiClass.EN ? 2 : 0);
                else if (kind is BidiClass.L or BidiClass.AN or BidiClass.EN) level++;
            }
        }

        private BidiClass this[int index]
        {
            get => m_Paragraph.Kinds[places[index]];
            set => m_Paragraph.Kinds[places[index]] = value;
        }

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
            var isOpenIsolate = original[last] is BidiClass.LRI or BidiClass.RLI or BidiClass.FSI && matching[last] < 0;
            if (!isOpenIsolate) return Boundary(last, 1);
            return Math.Max(Level, baseLevel) % 2 == 0 ? BidiClass.L : BidiClass.R;
        }

        private bool IsRemoved(int place) => original[place] is BidiClass.BN or BidiClass.LRE or BidiClass.RLE or BidiClass.LRO
            or BidiClass.RLO or BidiClass.PDF;

        /// <summary>W1 to W7: marks and the signs in and around numbers.</summary>
        private void ResolveWeak(BidiClass before)
        {
            var previous = before;
            for (var i = 0; i < places.Count; i++)
            {
                if (this[i] == BidiClass.NSM)
                    this[i] = i > 0 && original[places[i - 1]] is BidiClass.LRI or BidiClass.RLI or BidiClass.FSI or BidiClass.PDI
                        ? BidiClass.ON : previous;
                previous = this[i];
            }

            var strong = before;
            for (var i = 0; i < places.Count; i++)
            {
                if (this[i] is BidiClass.L or BidiClass.R or BidiClass.AL) strong = this[i];
                else if (this[i] == BidiClass.EN && strong == BidiClass.AL) this[i] = BidiClass.AN;
            }

            for (var i = 0; i < places.Count; i++)
                if (this[i] == BidiClass.AL) this[i] = BidiClass.R;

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
                var besideNumber = (i > 0 && this[i - 1] == BidiClass.EN) || (end < places.Count && this[end] == BidiClass.EN);
                for (; i < end; i++) this[i] = besideNumber ? BidiClass.EN : BidiClass.ON;
                i--;
            }

            strong = before;
            for (var i = 0; i < places.Count; i++)
            {
                if (this[i] is BidiClass.ES or BidiClass.CS) this[i] = BidiClass.ON;
                if (this[i] is BidiClass.L or BidiClass.R) strong = this[i];
                else if (this[i] == BidiClass.EN && strong == BidiClass.L) this[i] = BidiClass.L;
            }
        }

        /// <summary>N0: a pair of brackets takes the direction of what it holds, or of what stands before it.</summary>
        private void ResolveBrackets(BidiClass before)
        {
            var open = new List<(char Closing, int Index)>();
            var pairs = new List<(int Start, int End)>();
            for (var i = 0; i < places.Count; i++)
            {
                if (this[i] != BidiClass.ON) continue;
                var letter = Canonical(m_Paragraph.Text[places[i]]);
                if (OpeningBrackets.IndexOf(letter) is >= 0 and var kind)
                {
                    if (open.Count == 63) break;
                    open.Add((Canonical(ClosingBrackets[kind]), i));
                }
                else if (ClosingBrackets.Contains(letter) && open.FindLastIndex(o => o.Closing == letter) is >= 0 and var match)
                {
                    pairs.Add((open[match].Index, i));
                    open.RemoveRange(match, open.Count - match);
                }
            }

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
            for (var i = index + 1; i < places.Count && original[places[i]] == BidiClass.NSM; i++) this[i] = direction;
        }

        /// <summary>N1 and N2.</summary>
        private void ResolveNeutral(BidiClass before, BidiClass after)
        {
            for (var i = 0; i < places.Count; i++)
            {
                if (Strong(this[i]) != null) continue;
                var end = i;
                while (end < places.Count && Strong(this[end]) == null) end++;
                var left = i == 0 ? before : Strong(this[i - 1]);
                var right = end == places.Count ? after : Strong(this[end]);
                for (; i < end; i++) this[i] = left == right ? left!.Value : Embedding;
                i--;
            }
        }

        /// <summary>Numbers count as right-to-left where neighbours are looked at.</summary>
        private static BidiClass? Strong(BidiClass kind) => kind switch
        {
            BidiClass.L => BidiClass.L,
            BidiClass.R or BidiClass.EN or BidiClass.AN => BidiClass.R,
            _ => null,
        };
    }
}
