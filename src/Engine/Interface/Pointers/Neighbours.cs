namespace Duneshift.Engine.Interface;

/// <summary>Finds where an arrow key leads from the focused element.</summary>
internal static class Neighbours
{
    /// <summary>More than any distance on the canvas.</summary>
    private const float BeforeAllElse = 100_000;

    /// <summary>How much farther above or below than beside a button something may be that Left and Right still lead to.</summary>
    private const float Steepest = 2;

    /// <summary>What overlaps less only touches: sizes that follow from the window's are never exact.</summary>
    private const float LeastOverlap = 0.1f;

    private static float FarAside => Canvas.UnitsAcross / 2;

    /// <summary>The nearest element in a key's direction, or null.</summary>
    /// <param name="marked">Null if nothing is focused. The nearest element in any direction is then found.</param>
    public static Element? Find(Element? marked, Vector2 from, Vector2 direction)
    {
        Element? best = null;
        var least = float.MaxValue;
        foreach (var element in Stage.Elements)
        {
            if (element == marked || element is not IFocusable { TakesFocus: true } || !element.Seen.IsReachable) continue;
            var way = Focus.Center(element) - from;
            var cost = marked != null ? Distance(marked, element, way, direction) : way.Length();
            var isInReach = IsOpen(element)
                || element.Seen.Clip == marked?.Seen.Clip && Focus.IsScrolledAway(element);
            if (cost >= least || !isInReach) continue;
            (best, least) = (element, cost);
        }

        if (best != null && marked != null && direction.X != 0 && IsSteep(marked, best)) return null;
        if (best == null || best.Seen.Clip == marked?.Seen.Clip) return best;
        return best.Seen.Clip is ScrollView { Entry: { Seen.IsReachable: true } entry } ? entry : RowOf(best);
    }

    /// <summary>
    /// Whether an element stands far above or below rather than beside. Then nothing is beside: what is still farther away isn't either.
    /// </summary>
    private static bool IsSteep(Element marked, Element other)
    {
        var way = Vector2.Abs(Focus.Center(other) - Focus.Center(marked));
        return way.Y > Steepest * way.X && way.Y >= (SizeOf(marked).Y + SizeOf(other).Y) / 2;
    }

    /// <summary>A window covers only the screen, not the middle of a card that reaches out of it.</summary>
    private static bool IsOpen(Element element) =>
        !element.Seen.Bounds.IsEmpty && Focus.IsInFront(element) && Focus.IsAt(element, element.Seen.Bounds.Center);

    /// <summary>Who comes to a list means its row first, not a button in it.</summary>
    private static Element RowOf(Element element) =>
        element.Parent?.Object.GetAbove<IFocusable>() is { TakesFocus: true } and Element { Seen.IsReachable: true } row ? row : element;

    /// <summary>How far it is to another element in the key's direction. Endless if it isn't there.</summary>
    private static float Distance(Element marked, Element other, Vector2 way, Vector2 direction)
    {
        var (along, across) = (Vector2.Abs(direction), Vector2.One - Vector2.Abs(direction));
        var (ahead, aside) = (Vector2.Dot(way, direction), Vector2.Dot(Vector2.Abs(way), across));
        // Who goes up or down to a list means to enter it, wherever in its rows the buttons stand.
        var target = direction.Y != 0 && other.Seen.Clip is ScrollView entered && entered != marked.Seen.Clip ? entered : other;
        var offset = Vector2.Dot(Vector2.Abs(Focus.Center(target) - Focus.Center(marked)), across);
        var isInLine = offset + LeastOverlap < Vector2.Dot(SizeOf(marked) + SizeOf(target), across) / 2;
        // Who presses past the last option, or past the end of a row, doesn't mean a button elsewhere on the screen.
        if (direction.X != 0 && !isInLine && (ahead > FarAside || marked is Choice || PanelOf(marked) != PanelOf(other))) return float.MaxValue;
        // Something above the end of a wide button isn't to its right, and neither is a wide row above a small button.
        var half = Vector2.Dot(Vector2.Max(SizeOf(marked), SizeOf(other)), along) / 2;
        if (ahead <= (isInLine ? 1 : half)) return float.MaxValue;
        // A wide row has all above and below it straight ahead: the nearest comes next, not the one nearest to its middle.
        if (isInLine) aside = MathF.Max(aside / 10, aside - Vector2.Dot(Vector2.Max(SizeOf(marked), SizeOf(target)), across) / 2);
        // Shorter in line, so that a row can be walked across its gaps. A list is walked to its end before anything else comes next.
        if (isInLine) return (ahead + aside) / 2 - (marked.Seen.Clip is ScrollView list && other.Seen.Clip == list ? BeforeAllElse : 0);
        var gap = aside - Vector2.Dot(SizeOf(other), across) / 2;
        return ahead + 2.5f * gap + 0.5f * aside;
    }

    /// <summary>As it is seen: the cards beside the chosen one are smaller than they could be.</summary>
    private static Vector2 SizeOf(Element element)
    {
        var seen = new Area(0, 0, element.Seen.Extent.X, element.Seen.Extent.Y).Under(element.Seen.ToCanvas);
        return new Vector2(seen.Width, seen.Height);
    }

    /// <summary>The part of the screen that contains the element.</summary>
    private static Element PanelOf(Element element)
    {
        while (element.Parent is { } above and not Canvas) element = above;
        return element;
    }
}
