using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Game.Garage;
using Duneshift.Game.Menus;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Game.Tests.Looks;

/// <summary>Finds covered, cut-off or squeezed elements on a screen from their positions, without drawing it.</summary>
internal sealed class ScreenReader
{
    /// <summary>The smallest font size of a shrunk label; a smaller one isn't readable in a small window.</summary>
    private const float LeastSize = 16;

    /// <summary>Overlaps up to this are invisible, in canvas units.</summary>
    private const float Tolerance = 5;

    /// <summary>The least visible part of a control, since some are partly outside the window.</summary>
    private const float LeastShare = 0.9f;

    /// <summary>The part of a line's height that its letters fill.</summary>
    private const float LetterShare = 0.62f;

    private readonly Area m_Window = new(0, 0, Canvas.UnitsAcross, Screen.Height / Canvas.PixelsPerUnit);
    private readonly List<Place> m_Shown = [];
    private readonly Dictionary<Element, Place> m_Places;
    private readonly List<WrittenText> m_Texts;
    private readonly List<Place> m_Controls;

    public ScreenReader(Canvas canvas)
    {
        Visit(canvas, new Place(canvas, 0, m_Window, m_Window, false, true, false), 1);
        // Ignore everything behind an element that covers the whole window.
        var sheet = m_Shown.FindLastIndex(place => place.Element is { CatchesPointers: true } and not Pressable && Covers(place.Whole, m_Window));
        m_Places = m_Shown.Skip(sheet + 1).ToDictionary(place => place.Element);
        m_Texts = [.. WrittenText.ReadAll().Where(text => m_Places.ContainsKey(text.Writer)).Select(text => text with { Area = LettersOf(text) })];
        m_Controls = [.. m_Places.Values.Where(place => place.Element is (Pressable and not FrameRateSwitch) or SteeringGrip && !IsParked(place))];
    }

    public IEnumerable<string> Texts => m_Texts.Select(text => text.Text);

    /// <summary>All texts and controls, to distinguish screens.</summary>
    public string Contents => string.Join('\n', [.. Texts, .. m_Controls.Select(control => Name(control.Element))]);

    public IEnumerable<string> FindFaults() => [.. FindBadTexts(), .. FindMixedTexts(), .. FindBadControls(), .. FindHiddenTexts()];

    /// <summary>Finds controls that are covered by a notice.</summary>
    public IEnumerable<string> FindControlsBelow(Element notice) => m_Places.TryGetValue(notice, out var place)
        ? m_Controls.Where(control => control.Order < place.Order && Overlap(control.Visible, place.Visible))
            .Select(control => $"{Name(notice)} lies on {Name(control.Element)}")
        : [];

    private IEnumerable<string> FindBadTexts()
    {
        foreach (var text in m_Texts)
        {
            var place = m_Places[text.Writer];
            if (text.IsCutShort) yield return $"{Name(text)} ends early";
            if (text.TearsWord) yield return $"{Name(text)} tears a word";
            if (text.Size < LeastSize) yield return $"{Name(text)} shrinks to {text.Size:0}";
            if (!place.Scrolls && !Covers(text.Room, text.Area) && !IsParked(place)) yield return $"{Name(text)} is cut off";
        }
    }

    private IEnumerable<string> FindMixedTexts()
    {
        for (var i = 0; i < m_Texts.Count; i++)
            for (var j = 0; j < i; j++)
                if (m_Texts[i].Writer != m_Texts[j].Writer && Overlap(Seen(m_Texts[i]), Seen(m_Texts[j]))
                    && !IsOnSheetOver(m_Texts[i].Writer, m_Texts[j].Writer))
                    yield return $"{Name(m_Texts[i])} lies on {Name(m_Texts[j])}";
    }

    private IEnumerable<string> FindBadControls()
    {
        for (var i = 0; i < m_Controls.Count; i++)
        {
            var control = m_Controls[i];
            var mayBeCut = control.Scrolls && control.Element is not RowCard { Selected: true };
            if (!mayBeCut && control.Share < LeastShare) yield return $"{Name(control.Element)} is cut off";
            for (var j = 0; j < i; j++)
            {
                var other = m_Controls[j];
                if (Overlap(control.Visible, other.Visible) && !IsWithin(control.Element, other.Element)
                    && !IsOnSheetOver(control.Element, other.Element))
                    yield return $"{Name(control.Element)} lies on {Name(other.Element)}";
            }
        }
    }

    /// <summary>Finds texts that are partly on a control to which they don't belong.</summary>
    private IEnumerable<string> FindHiddenTexts()
    {
        foreach (var text in m_Texts)
            foreach (var control in m_Controls)
            {
                var (writer, other) = (text.Writer, control.Element);
                if (!Overlap(Seen(text), control.Visible) || Covers(control.Visible, Seen(text)) || IsWithin(writer, other) || IsWithin(other, writer)) continue;
                var isAbove = m_Places[writer].Order > control.Order;
                if (!(isAbove ? IsOnSheetOver(writer, other) : IsOnSheetOver(other, writer))) yield return $"{Name(text)} runs into {Name(other)}";
            }
    }

    private void Visit(Element element, Place parent, float alpha)
    {
        if (!element.Shown || (alpha *= element.Alpha) < 0.1f) return;
        var extent = element.Extent;
        var whole = new Area(0, 0, extent.X, extent.Y).Under(element.ToCanvas);
        // An element is visible within its parent if that clips its content, otherwise wherever the parent can be visible.
        var room = parent.Element.Clips ? parent.Visible : parent.Room;
        var place = new Place(
            element, m_Shown.Count, whole, room, parent.Scrolls || parent.Element is ScrollView, parent.IsReachable && element.Reachable,
            parent.IsClipped || parent.Element.Clips);
        m_Shown.Add(place);
        foreach (var child in element.Children) Visit(child, place, alpha);
    }

    /// <summary>
    /// Whether an element is outside the window, or of what clips it, until it slides in. One below the window is only accepted
    /// if it can't be pressed, since it may be there by mistake.
    /// </summary>
    private static bool IsParked(Place place) => place.Whole.Right <= 0 || place.Whole.X >= Canvas.UnitsAcross || place.Whole.Bottom <= 0
        || (place.Visible.IsEmpty && (place.IsClipped || !place.IsReachable));

    /// <summary>Whether the element is in a window or drawer, which may cover others.</summary>
    private static bool IsOnSheetOver(Element element, Element other)
    {
        for (var place = element.Parent; place != null && !IsWithin(other, place); place = place.Parent)
            if (place.Children.Any(child => child is { CatchesPointers: true, Shown: true } and not (Pressable or ScrollView)
                && child.Anchor == Anchor.Fill)) return true;
        return false;
    }

    private static bool IsWithin(Element element, Element other)
    {
        for (var place = element; place != null; place = place.Parent)
            if (place == other) return true;
        return false;
    }

    private static Area LettersOf(in WrittenText text) =>
        text.Area.Inset(new Edges(0, text.Area.Height * (1 - LetterShare) / 2 / text.Lines));

    private static Area Seen(in WrittenText text) => text.Area.Cut(text.Room);

    private static bool Covers(in Area area, in Area other)
    {
        var seen = area.Cut(other);
        return seen.Width >= other.Width - Tolerance && seen.Height >= other.Height - Tolerance;
    }

    private static bool Overlap(in Area area, in Area other) => area.Cut(other) is { Width: > Tolerance, Height: > Tolerance };

    private static string Name(in WrittenText text) => $"\"{text.Text}\" ({Name(text.Writer)})";

    private static string Name(Element element) =>
        element.Name + (element is IHasText { Text.Length: > 0 } speaker ? $" '{speaker.Text}'" : "") + (element.Parent is { } parent ? $" in {parent.Name}" : "");

    /// <param name="Element">The element.</param>
    /// <param name="Order">The drawing order; later elements cover earlier ones.</param>
    /// <param name="Whole">Its whole area on the canvas.</param>
    /// <param name="Room">The area in which it can be visible.</param>
    /// <param name="Scrolls">Whether the player can scroll to the rest.</param>
    /// <param name="IsReachable">Whether it can be pressed.</param>
    /// <param name="IsClipped">Whether another element clips it.</param>
    private sealed record Place(Element Element, int Order, Area Whole, Area Room, bool Scrolls, bool IsReachable, bool IsClipped)
    {
        public Area Visible => Whole.Cut(Room);

        public float Share => Visible.Width * Visible.Height / (Whole.Width * Whole.Height);
    }
}
