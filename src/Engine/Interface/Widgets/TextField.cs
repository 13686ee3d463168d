using System.Globalization;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;

namespace Duneshift.Engine.Interface;

/// <summary>A single line of text that the player can edit.</summary>
public class TextField : Pressable, IDragHandler
{
    private const float SideMargin = 20;
    private const float BlinkTime = 1;

    private int m_Caret;
    private int m_Anchor;
    private double m_MovedAt;

    public TextField() => Size = new Vector2(480, 76);

    /// <summary>Raised with the new text whenever the player changes it.</summary>
    public event Action<string>? Changed;

    /// <summary>Raised when the player presses Enter.</summary>
    public event Action<string>? Submitted;

    /// <summary>Raised when the player leaves the field with Escape, which nothing else sees then.</summary>
    public event Action? Cancelled;

    public string Text
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            m_Caret = m_Anchor = value.Length;
            Touch();
        }
    } = "";

    /// <summary>Shown while the field is empty.</summary>
    public string Hint { get; set => Change(ref field, value); } = "";

    public int MostChars { get; init; } = 100;

    /// <summary>The most letters as the player sees them, without blanks before them: an emoji of many chars counts as one.</summary>
    public int MostLetters { get; init; } = int.MaxValue;

    /// <summary>Shows dots instead of letters and prevents copying.</summary>
    public bool IsSecret { get; init; }

    public float DragThreshold => 0;

    private string Written => IsSecret ? new string('•', Text.Length) : Text;

    private TextFormat Format => new(TextSize.Row, IsRich: false);

    public bool TakesDrag(PointerPress press) => true;

    public void OnDragged(PointerPress press) => MoveTo(IndexAt(press), keepsAnchor: true);

    /// <summary>Marks the whole text, so that typing replaces it.</summary>
    public void MarkAll()
    {
        m_Anchor = 0;
        MoveTo(Text.Length, keepsAnchor: true);
    }

    protected override void OnHeld(PointerPress press) => MoveTo(IndexAt(press), keepsAnchor: false);

    protected override bool OnInput(in InputEvent what)
    {
        if (what.Kind == InputKind.Text)
        {
            Insert(what.Text ?? "");
            return true;
        }

        var isSelecting = Input.WasHeld(Key.LeftShift) || Input.WasHeld(Key.RightShift);
        // On Windows, the right Alt key also presses Control: in Poland it writes letters such as ą and ć.
        var isCommanding = (Input.WasHeld(Key.LeftControl) || Input.WasHeld(Key.RightControl)) && !Input.WasHeld(Key.RightAlt);
        if (isCommanding) return ObeyCommand(what.Key);
        switch (what.Key)
        {
            case Key.Left or Key.PadLeft: MoveTo(Beside(-1), isSelecting); return true;
            case Key.Right or Key.PadRight: MoveTo(Beside(1), isSelecting); return true;
            case Key.Home: MoveTo(0, isSelecting); return true;
            case Key.End: MoveTo(Text.Length, isSelecting); return true;
            case Key.Backspace or Key.Delete:
                if (m_Anchor == m_Caret) m_Anchor = Beside(what.Key == Key.Delete ? 1 : -1);
                Replace("");
                return true;
            case Key.Enter or Key.PadSouth:
                // Held down, it would try a wrong password until no more are allowed.
                if (what.Kind == InputKind.KeyDown) Submitted?.Invoke(Text);
                return true;
            case Key.Escape or Key.PadEast:
                Focus.Set(null);
                Cancelled?.Invoke();
                return true;
            case Key.Up or Key.Down or Key.PadUp or Key.PadDown:
                return false;
            default:
                // Letters arrive as text events. Their key events must not trigger anything else.
                return true;
        }
    }

    protected internal override void OnFrame()
    {
        if (IsFocused && (int)(Clock.Real * 2 / BlinkTime) != (int)((Clock.Real - Clock.RealDelta) * 2 / BlinkTime)) Touch();
    }

    protected internal override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        painter.Box(area, Palette.Ink.WithAlpha(0.55f));
        painter.Frame(area, IsFocused ? Palette.Orange : Palette.Chalk.WithAlpha(0.18f + 0.2f * Hover), IsFocused ? 3 : 2);
        var inner = area.Inset(new Edges(SideMargin, 0));
        painter.Clip(area.Inset(new Edges(SideMargin - 4, 0)));
        if (Text.Length == 0) painter.Caption(inner, Hint, TextSize.Row, FontWeight.Medium, Palette.Ash, align: TextAlign.Left);
        if (Text.Length > 0 || IsFocused)
        {
            var layout = Texts.Lay(Written, Format);
            var start = inner.X - ScrolledBy(layout);
            var caret = start + layout.CaretAt(m_Caret);
            if (m_Anchor != m_Caret)
            {
                var other = start + layout.CaretAt(m_Anchor);
                painter.Box(new Area(MathF.Min(caret, other), 16, MathF.Abs(caret - other), area.Height - 32), Palette.Orange.WithAlpha(0.4f), 3);
            }

            painter.Text(layout, new Vector2(start, area.Center.Y - layout.Height / 2), Usable ? Palette.Chalk : Palette.Ash);
            var isLit = (Clock.Real - m_MovedAt) % BlinkTime < BlinkTime / 2;
            if (IsFocused && isLit) painter.Box(new Area(caret - 1.5f, 18, 3, area.Height - 36), Palette.Cyan, 1.5f);
        }

        painter.EndClip();
    }

    /// <summary>How far a long text is scrolled to the left, so that the caret stays visible.</summary>
    private float ScrolledBy(TextLayout layout) =>
        MathF.Max(0, layout.CaretAt(m_Caret) - (Extent.X - 2 * SideMargin));

    private int IndexAt(PointerPress press)
    {
        var layout = Texts.Lay(Written, Format);
        return layout.IndexAt(ToLocal(press.Position).X + Width * Pivot.X - SideMargin + ScrolledBy(layout));
    }

    private bool ObeyCommand(Key key)
    {
        var selected = Text[Math.Min(m_Caret, m_Anchor)..Math.Max(m_Caret, m_Anchor)];
        var command = KeyNames.Own($"{key}");
        switch (command)
        {
            case "A":
                MarkAll();
                break;
            case "C" or "X" when selected.Length > 0 && !IsSecret:
                Clipboard.Text = selected;
                if (command == "X") Replace("");
                break;
            case "V":
                Insert(Clipboard.Text);
                break;
        }

        return true;
    }

    private void Insert(string text)
    {
        var allowed = string.Concat(text.Where(letter => !char.IsControl(letter)));
        var room = Math.Min(allowed.Length, MostChars);
        // Don't cut an emoji in half.
        while (room > 0 && (!Fits(With(allowed[..room])) || (room < allowed.Length && !LineBreaks.StartsLetter(allowed, room)))) room--;
        if (room > 0) Replace(allowed[..room]);
    }

    private bool Fits(string text) => text.Length <= MostChars && new StringInfo(text.TrimStart()).LengthInTextElements <= MostLetters;

    /// <summary>The text with this in place of the selection.</summary>
    private string With(string text) =>
        string.Concat(Text.AsSpan(0, Math.Min(m_Caret, m_Anchor)), text, Text.AsSpan(Math.Max(m_Caret, m_Anchor)));

    /// <summary>Replaces the selected text.</summary>
    private void Replace(string text)
    {
        var (from, before) = (Math.Min(m_Caret, m_Anchor), Text);
        Text = With(text);
        // Also if it was replaced by the same: what is still marked would vanish with the next letter.
        MoveTo(from + text.Length, keepsAnchor: false);
        if (Text != before) Changed?.Invoke(Text);
    }

    private void MoveTo(int caret, bool keepsAnchor)
    {
        m_Caret = caret;
        if (!keepsAnchor) m_Anchor = caret;
        m_MovedAt = Clock.Real;
        Touch();
    }

    /// <summary>The next caret position that doesn't split a letter.</summary>
    private int Beside(int step)
    {
        var place = m_Caret + step;
        while (place > 0 && place < Text.Length && !LineBreaks.StartsLetter(Text, place)) place += step;
        return Math.Clamp(place, 0, Text.Length);
    }
}
