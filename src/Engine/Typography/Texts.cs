/*
 * Lay returns the stored layout of an equal text and format and stamps it with the current frame,
 * or else builds and stores one. A full cache first goes through DropOldest, which judges age by
 * these stamps. A host reset empties it.
 */
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Typography;

/// <summary>Lays out texts and caches the layouts that were used recently.</summary>
public static class Texts
{
    private const int MostKept = 1500;

    private static readonly Dictionary<(string Text, TextFormat Format), Kept> m_Kept = [];

    static Texts() => HostReset.Register(m_Kept.Clear);

    public static TextLayout Lay(string text, in TextFormat format)
    {
        if (m_Kept.TryGetValue((text, format), out var kept))
        {
            kept.Frame = Clock.Frame;
            return kept.Layout;
        }

        if (m_Kept.Count >= MostKept) DropOldest();
        var layout = new TextLayout(text, format);
        m_Kept[(text, format)] = new Kept(layout) { Frame = Clock.Frame };
        return layout;
    }

    private static void DropOldest()
    {
        var frames = m_Kept.Values.Select(kept => kept.Frame).Order().ToArray();
        // With 1500 layouts this is the 751st lowest frame, so at least 751 go; if they share one
        // frame, the cache is emptied.
        var limit = frames[frames.Length / 2];
        foreach (var (key, kept) in m_Kept)
            if (kept.Frame <= limit) m_Kept.Remove(key);
    }

    private sealed class Kept(TextLayout layout)
    {
        public TextLayout Layout => layout;

        public int Frame { get; set; }
    }
}
