using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Game.Garage;

namespace Duneshift.Game.Tests.Looks;

/// <summary>Finds what is covered, cut off or squeezed on the screen as it stands, without looking at a picture of it.</summary>
internal static class ScreenReader
{
    /// <summary>A label that gave way a little. Smaller type can't be read in a small window.</summary>
    private const float LeastSize = 16;

    /// <summary>What nobody sees, in canvas units.</summary>
    private const float Tolerance = 5;

    /// <summary>Some controls run into the window's edge.</summary>
    private const float LeastShare = 0.9f;

    /// <summary>The part of a line's height that its letters fill.</summary>
    private const float LetterShare = 0.62f;

    public static IEnumerable<string> FindFaults(Canvas canvas)
    {
        var window = new Area(0, 0, Canvas.UnitsAcross, Screen.Height / Canvas.PixelsPerUnit);
        var shown = new List<Place>();
        Visit(canvas, window, false, true, 1, shown);
        // What lies behind a sheet as large as the window is out of play.
        var sheet = shown.FindLastIndex(place => place.Element is { CatchesPointers: true } and not Pressable && Covers(place.Whole, window));
        var inPlay = shown.Skip(sheet + 1).ToDictionary(place => place.Element);
        var texts = WrittenText.ReadAll().Where(text => inPlay.ContainsKey(text.Writer)).Select(text => text with { Area = Letters(text) }).ToList();
        var controls = inPlay.Values.Where(place => place.Element is Pressable and not FrameRateSwitch && !IsParked(place)).ToList();
        return [.. FindBadTexts(texts, inPlay), .. FindMixedTexts(texts), .. FindBadControls(controls), .. FindHiddenTexts(texts, controls, inPlay)];
    }

    private static IEnumerable<string> FindBadTexts(List<WrittenText> texts, Dictionary<Element, Place> places)
    {
        foreach (var text in texts)
        {
            if (text.IsCutShort) yield return $"{Name(text)} ends early";
            if (text.Size < LeastSize) yield return $"{Name(text)} shrinks to {text.Size:0}";
            if (!places[text.Writer].Scrolls && !Covers(text.Room, text.Area) && !IsParked(places[text.Writer])) yield return $"{Name(text)} is cut off";
        }
    }

    private static IEnumerable<string> FindMixedTexts(List<WrittenText> texts)
    {
        for (var i = 0; i < texts.Count; i++)
            for (var j = 0; j < i; j++)
                if (texts[i].Writer != texts[j].Writer && Overlap(Seen(texts[i]), Seen(texts[j])) && !IsOnSheetOver(texts[i].Writer, texts[j].Writer))
                    yield return $"{Name(texts[i])} lies on {Name(texts[j])}";
    }

    private static IEnumerable<string> FindBadControls(List<Place> controls)
    {
        for (var i = 0; i < controls.Count; i++)
        {
            var control = controls[i];
            if (!control.Scrolls && control.Share < LeastShare) yield return $"{Name(control.Element)} is cut off";
            for (var j = 0; j < i; j++)
            {
                var other = controls[j];
                if (Overlap(control.Visible, other.Visible) && !IsWithin(control.Element, other.Element)
                    && !IsOnSheetOver(control.Element, other.Element))
                    yield return $"{Name(control.Element)} lies on {Name(other.Element)}";
            }
        }
    }

    /// <summary>A text on a control that isn't its own: it runs under its edge, or the control lies on it.</summary>
    private static IEnumerable<string> FindHiddenTexts(
        List<WrittenText> texts, List<Place> controls, Dictionary<Element, Place> places)
    {
        foreach (var text in texts)
            foreach (var control in controls)
                if (Overlap(Seen(text), control.Visible) && !IsWithin(text.Writer, control.Element) && !IsWithin(control.Element, text.Writer)
                    && !Covers(control.Visible, Seen(text)) && !(places[text.Writer].Order > control.Order
                        ? IsOnSheetOver(text.Writer, control.Element) : IsOnSheetOver(control.Element, text.Writer)))
                    yield return $"{Name(text)} runs into {Name(control.Element)}";
    }

    /// <summary>A drawer or a window may cover what was there before.</summary>
    private static bool IsOnSheetOver(Element element, Element other)
    {
        for (var place = element.Parent; place != null && !IsWithin(other, place); place = place.Parent)
            if (place.Children.Any(child => child is { CatchesPointers: true, Shown: true } and not (Pressable or ScrollView)
                && child.Anchor == Anchor.Fill)) return true;
        return false;
    }

    /// <summary>Waits outside of the window until it slides in. What lies below it by mistake could be pressed.</summary>
    private static bool IsParked(Place place) => place.Whole.Right <= 0 || place.Whole.X >= Canvas.UnitsAcross || place.Whole.Bottom <= 0
        || (place.Visible.IsEmpty && !place.IsReachable);

    private static Area Seen(in WrittenText text) => text.Area.Cut(text.Room);

    private static void Visit(Element element, in Area visible, bool scrolls, bool isReachable, float alpha, List<Place> shown)
    {
        if (!element.Shown || (alpha *= element.Alpha) < 0.1f) return;
        var extent = element.Extent;
        var whole = new Area(0, 0, extent.X, extent.Y).Under(element.ToCanvas);
        shown.Add(new Place(element, shown.Count, whole, whole.Cut(visible), scrolls, isReachable &= element.Reachable));
        scrolls |= element is ScrollView;
        var room = element.Clips ? whole.Cut(visible) : visible;
        foreach (var child in element.Children) Visit(child, room, scrolls, isReachable, alpha, shown);
    }

    private static Area Letters(in WrittenText text)
    {
        var line = text.Area.Height * (1 - LetterShare) / 2 / Math.Max(1, text.Lines);
        return text.Area.Inset(new Edges(0, line));
    }

    private static bool Covers(in Area area, in Area other)
    {
        var (seen, all) = (area.Cut(other), other);
        return seen.Width >= all.Width - Tolerance && seen.Height >= all.Height - Tolerance;
    }

    private static bool Overlap(in Area area, in Area other) => area.Cut(other) is { Width: > Tolerance, Height: > Tolerance };

    private static bool IsWithin(Element element, Element other)
    {
        for (var place = element; place != null; place = place.Parent)
            if (place == other) return true;
        return false;
    }

    private static string Name(in WrittenText text) => $"\"{text.Text}\" ({Name(text.Writer)})";

    private static string Name(Element element) =>
        element.Name + (element is IHasText { Text.Length: > 0 } speaker ? $" '{speaker.Text}'" : "") + (element.Parent is { } parent ? $" in {parent.Name}" : "");

    /// <param name="Element">What stands there.</param>
    /// <param name="Order">Later ones lie above.</param>
    /// <param name="Whole">All of it, on the canvas.</param>
    /// <param name="Visible">What nothing cuts off.</param>
    /// <param name="Scrolls">The player can bring the rest into sight.</param>
    /// <param name="IsReachable">It can be pressed.</param>
    private sealed record Place(Element Element, int Order, Area Whole, Area Visible, bool Scrolls, bool IsReachable)
    {
        public float Share => Visible.Width * Visible.Height / (Whole.Width * Whole.Height);
    }
}
