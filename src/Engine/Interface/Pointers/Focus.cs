using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Interface;

/// <summary>
/// The element that keys and the gamepad act on. Arrows look for the nearest one in their direction; pressing with a
/// pointer takes the mark away, as the player now points at things.
/// </summary>
public static class Focus
{
    /// <summary>More than ever lie over each other.</summary>
    private const int MostSuggested = 8;

    /// <summary>The newest last.</summary>
    private static readonly List<Element> m_Suggested = [];

    private static Element? m_Current;
    private static bool m_IsByKeys;
    private static int m_LastTyping = -1;

    static Focus() => HostReset.Register(() =>
    {
        m_Suggested.Clear();
        (m_Current, m_IsByKeys, m_LastTyping) = (null, false, -1);
    });

    public static Element? Current => Present(m_Current);

    /// <summary>What the present screen suggests; nothing once that is hidden.</summary>
    public static Element? Suggested => Present(m_Suggested.LastOrDefault());

    /// <summary>
    /// True while a text is being entered, and for the rest of the frame in which that ends: keys then mean letters, and the
    /// one that leaves the text does nothing else.
    /// </summary>
    public static bool IsTyping => Current is TextField || m_LastTyping == Clock.Frame;

    public static void Set(Element? element)
    {
        if (element == m_Current) return;
        if (m_Current is { Alive: true } and IFocusable before) before.OnFocused(false);
        m_Current = element;
        (element as IFocusable)?.OnFocused(true);
    }

    /// <summary>
    /// Marks what a new screen suggests, for players who last used keys or a gamepad. Pointers need no mark; should their
    /// player turn to the keys, the first one acts on the suggestion.
    /// </summary>
    /// <param name="isMarked">It is marked at once, however the player has come.</param>
    public static void Suggest(Element element, bool isMarked = false)
    {
        m_Suggested.Remove(element);
        m_Suggested.Add(element);
        if (m_Suggested.Count > MostSuggested) m_Suggested.RemoveAt(0);
        if (m_IsByKeys || isMarked) Set(element);
    }

    /// <summary>False for what a dialog covers.</summary>
    public static bool IsInFront(Element element)
    {
        for (var hit = Stage.ElementAt(Center(element)); hit != null; hit = hit.Parent)
            if (hit == element) return true;
        return false;
    }

    internal static void OnPointerPressed(Element target)
    {
        m_IsByKeys = false;
        if (target.Object.GetAbove<TextField>() is { } field) Set(field);
        else Set(null);
    }

    internal static void RunFrame()
    {
        ForgetTheGone();
        if (IsTyping) m_LastTyping = Clock.Frame;
        foreach (var what in Input.Events)
        {
            if (what.Kind is not (InputKind.KeyDown or InputKind.KeyRepeat or InputKind.Text)) continue;
            if (what.Kind == InputKind.KeyDown)
            {
                m_IsByKeys = true;
                if (Current is { } marked && !IsInFront(marked)) Set(null);
                if (Current == null && TakeSuggestion() && DirectionOf(what.Key) != null) continue;
            }

            if (what is { Kind: not InputKind.Text, Key: Key.Tab } && Current is TextField field) MoveOn(field);
            else if (Current is IFocusable focused && Takes(focused, what)) continue;
            if (what.Kind != InputKind.Text && DirectionOf(what.Key) is { } direction) Move(direction);
        }
    }

    private static Element? Present(Element? element) => element is { Alive: true } && element.Object.ActiveInTree ? element : null;

    /// <summary>One button that is still known here would keep its whole scene in memory.</summary>
    private static void ForgetTheGone()
    {
        if (m_Current is { Alive: false }) m_Current = null;
        // As when the newest is hidden, none before it takes its place.
        if (m_Suggested is [.., { Alive: false }]) m_Suggested.Clear();
        m_Suggested.RemoveAll(static element => !element.Alive);
    }

    /// <remarks>A log of faults must not tell what the player types.</remarks>
    private static bool Takes(IFocusable focused, InputEvent what) => Guard.Ask("A key's event", focused, it => it.OnInput(what));

    /// <summary>A screen may come while a dialog lies over it already: then the keys are still the dialog's.</summary>
    private static bool TakeSuggestion()
    {
        for (var i = m_Suggested.Count - 1; i >= 0 && Present(m_Suggested[i]) is { } element; i--)
        {
            if (!IsInFront(element)) continue;
            Set(element);
            return true;
        }

        return false;
    }

    /// <summary>To the next field in reading order; the shift key turns the way around.</summary>
    private static void MoveOn(TextField field)
    {
        var fields = Stage.Elements.OfType<TextField>().Where(other => other.TakesFocus && other.Seen.IsReachable && IsInFront(other))
            .OrderBy(other => Center(other).Y).ThenBy(other => Center(other).X).ToList();
        var step = Input.IsDown(Key.LeftShift) || Input.IsDown(Key.RightShift) ? fields.Count - 1 : 1;
        if (fields.IndexOf(field) is >= 0 and var place) Set(fields[(place + step) % fields.Count]);
    }

    private static Vector2? DirectionOf(Key key) => key switch
    {
        Key.Left or Key.PadLeft => new Vector2(-1, 0),
        Key.Right or Key.PadRight => new Vector2(1, 0),
        Key.Up or Key.PadUp => new Vector2(0, -1),
        Key.Down or Key.PadDown => new Vector2(0, 1),
        _ => null,
    };

    private static void Move(Vector2 direction)
    {
        // What had the focus may be gone, but the player still looks at its place.
        var from = m_Current is { Alive: true } last ? Center(last) : Vector2.Zero;
        Element? best = null;
        var least = float.MaxValue;
        foreach (var element in Stage.Elements)
        {
            if (element == m_Current || element is not IFocusable { TakesFocus: true } || !element.Seen.IsReachable) continue;
            var way = Center(element) - from;
            var ahead = Vector2.Dot(way, direction);
            if (Current is { } marked && ahead <= Reach(marked, element, way, direction)) continue;
            var cost = Current == null ? way.Length() : ahead + Detour(element, way - direction * ahead);
            if (cost >= least || !IsScrolledAway(element) && (element.Seen.Bounds.IsEmpty || !IsInFront(element))) continue;
            (best, least) = (element, cost);
        }

        if (best == null) return;
        Set(best);
        for (var above = best.Parent; above != null; above = above.Parent)
            if (above is ScrollView { Clips: true } list) list.Reveal(best);
    }

    /// <summary>How far ahead the other one must be: what stands above the end of a wide button isn't to its right.</summary>
    private static float Reach(Element marked, Element other, Vector2 way, Vector2 direction)
    {
        var (ahead, aside) = (Vector2.Abs(direction), Vector2.One - Vector2.Abs(direction));
        var isInLine = Vector2.Dot(Vector2.Abs(way), aside) < Vector2.Dot(marked.Seen.Extent + other.Seen.Extent, aside) / 2;
        return isInLine ? 1 : Vector2.Dot(marked.Seen.Extent, ahead) / 2;
    }

    /// <summary>What stands straight ahead is nearer than what stands aside; a wide element is ahead with all its width.</summary>
    private static float Detour(Element element, Vector2 aside)
    {
        var gap = Vector2.Max(Vector2.Abs(aside) - element.Seen.Extent / 2, Vector2.Zero);
        return 2.5f * gap.Length() + 0.5f * aside.Length();
    }

    /// <summary>Whoever walks through a list also gets to what it doesn't show yet.</summary>
    private static bool IsScrolledAway(Element element) =>
        element.Seen.Clip is ScrollView list && Current?.Seen.Clip == list && !list.Seen.Covers(Center(element));

    private static Vector2 Center(Element element) => Vector2.Transform(element.Seen.Extent / 2, element.Seen.ToCanvas);
}
