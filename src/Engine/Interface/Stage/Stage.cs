using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Interface;

/// <summary>
/// All visible elements from back to front, and the areas that have changed since they were drawn. It is updated at the end of each
/// frame, so that a press hits what the player has seen.
/// </summary>
internal static class Stage
{
    private static List<Element> m_Elements = [];
    private static List<Element> m_Previous = [];
    private static int m_Pass;
    private static Scene? m_Scene;

    /// <summary>False in the first pass of a scene, in which everything is new.</summary>
    private static bool m_IsSameScene;

    static Stage() => HostReset.Register(() =>
    {
        (m_Scene, LastTurn) = (null, 0);
        m_Elements.Clear();
        m_Previous.Clear();
        Damage.Clear();
    });

    public static List<Element> Elements => m_Elements;

    /// <summary>The areas of the canvas that must be redrawn.</summary>
    public static Damage Damage { get; } = new();

    /// <summary>When something last changed that fades from its last picture into the present one, on the real clock.</summary>
    public static double LastTurn { get; private set; }

    /// <inheritdoc cref="Canvas.FadeChanges"/>
    public static void Turn() => LastTurn = Clock.Real;

    public static void Arrange()
    {
        m_IsSameScene = m_Scene == Scene.Current;
        m_Scene = Scene.Current;
        (m_Elements, m_Previous) = (m_Previous, m_Elements);
        m_Elements.Clear();
        m_Pass++;
        // Not foreach, which would allocate an enumerator for a read-only list in every frame.
        var canvases = Canvas.AllShown;
        for (var i = 0; i < canvases.Count; i++)
        {
            var canvas = canvases[i];
            var size = canvas.Extent;
            canvas.OnArrange();
            var children = canvas.Object.Children;
            for (var j = 0; j < children.Count; j++)
                Visit(children[j], Matrix3x2.Identity, size, canvas.Alpha, null, new Area(0, 0, size.X, size.Y), canvas.Reachable);
        }

        foreach (var element in m_Previous)
        {
            if (element.Seen.Pass == m_Pass || !element.Draws) continue;
            Damage.Add(element.Seen.Bounds);
            NoteTurn(element);
        }

        // Otherwise it would keep the previous scene in memory.
        m_Previous.Clear();
    }

    /// <summary>The front element that catches pointers at a point of the canvas, with y down.</summary>
    public static Element? ElementAt(Vector2 point)
    {
        for (var i = m_Elements.Count - 1; i >= 0; i--)
        {
            var element = m_Elements[i];
            var seen = element.Seen;
            if (!seen.IsReachable || !element.CatchesPointers || !element.Alive || !element.Object.ActiveInTree) continue;
            if (seen.Covers(point) && IsWithinClips(seen, point)) return element;
        }

        return null;
    }

    private static bool IsWithinClips(Seen seen, Vector2 point)
    {
        for (var clip = seen.Clip; clip != null; clip = clip.Seen.Clip)
            if (!clip.Seen.Covers(point)) return false;
        return true;
    }

    private static void Visit(
        Scenes.SceneObject place, in Matrix3x2 parent, Vector2 parentSize, float alpha, Element? clip, in Area room, bool reachable)
    {
        if (!place.Active || !place.Alive || Element.Of(place) is not { } element) return;
        element.OnArrange();
        var extent = element.ExtentWithin(parentSize);
        var toCanvas = element.ToParent(extent, parentSize) * parent;
        alpha *= element.Alpha;
        var own = new Area(0, 0, extent.X, extent.Y);
        var bounds = own.Inset(-element.Overhang).Under(toCanvas).Cut(room);
        Note(element, toCanvas, extent, alpha, clip, bounds, reachable &= element.Reachable);
        m_Elements.Add(element);

        var roomBelow = room;
        if (element.Clips) (clip, roomBelow) = (element, own.Under(toCanvas).Cut(room));
        var children = place.Children;
        for (var i = 0; i < children.Count; i++) Visit(children[i], toCanvas, extent, alpha, clip, roomBelow, reachable);
    }

    private static void Note(
        Element element, in Matrix3x2 toCanvas, Vector2 extent, float alpha, Element? clip, in Area bounds, bool reachable)
    {
        var seen = element.Seen;
        var isNew = seen.Pass != m_Pass - 1;
        var hasChanged = isNew || seen.IsStale || seen.ToCanvas != toCanvas || seen.Extent != extent || seen.Alpha != alpha
            || seen.Bounds != bounds || seen.Clip != clip;
        if (hasChanged && element.Draws)
        {
            if (!isNew && seen.Alpha > 0) Damage.Add(seen.Bounds);
            if (alpha > 0) Damage.Add(bounds);
        }

        seen.IsStale = false;
        seen.Pass = m_Pass;
        seen.IsReachable = reachable;
        if (!hasChanged) return;
        (seen.ToCanvas, seen.Extent, seen.Alpha, seen.Clip, seen.Bounds) = (toCanvas, extent, alpha, clip, bounds);
        if (isNew && element.Draws) NoteTurn(element);
    }

    /// <summary>Notices windows that open and close by their background, which stops pointers everywhere.</summary>
    private static void NoteTurn(Element element)
    {
        var (seen, height) = (element.Seen, Screen.Height / Canvas.PixelsPerUnit);
        if (m_IsSameScene && element.CatchesPointers && seen is { Alpha: > 0.5f, Bounds: { X: <= 0, Y: <= 0 } bounds }
            && bounds.Right >= Canvas.UnitsAcross && bounds.Bottom >= height - 0.01f) Turn();
    }
}
