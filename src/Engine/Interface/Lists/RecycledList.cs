namespace Duneshift.Engine.Interface;

/// <summary>
/// A list of any length that reuses its cells, so that only the visible ones exist. Without a count it continues in both directions
/// for as long as <see cref="Exists"/> returns true; indexes can then be negative.
/// </summary>
public class RecycledList : ScrollView
{
    private readonly Dictionary<int, Element> m_Cells = [];
    private readonly Stack<Element> m_Free = new();
    private readonly List<int> m_Leaving = [];
    private int m_From;
    private int m_To;

    /// <summary>Creates a cell, which is then used for different entries.</summary>
    public required Func<Element> CreateCell { get; init; }

    /// <summary>Fills a cell with the entry at an index.</summary>
    public required Action<Element, int> ShowCell { get; init; }

    /// <summary>Called when a cell is no longer visible.</summary>
    public Action<Element>? ReturnCell { get; init; }

    /// <summary>Asked whether there is another entry at either end, if the count isn't known.</summary>
    public Func<int, bool>? Exists { get; set; }

    /// <summary>Distance from one cell to the next.</summary>
    public float Step { get; init; } = 92;

    /// <summary>Number of entries, or -1 if unknown.</summary>
    public int Count
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Refill();
        }
    }

    public override Vector2 MostOffset => new(0, MathF.Max(m_From * Step, m_To * Step - Extent.Y));

    protected override Vector2 LeastOffset => new(0, m_From * Step);

    /// <summary>Refreshes all entries.</summary>
    /// <param name="first">The index of the entry to begin with. If null, the list stays where it is, or scrolls on.</param>
    public void Refill(int? first = null)
    {
        if (first != null) Stop();
        var before = m_Cells.ToArray();
        foreach (var (index, cell) in before)
        {
            if (Running) ReturnCell?.Invoke(cell);
            else Return(index);
        }

        if (Count >= 0) (m_From, m_To) = (0, Count);
        else m_From = m_To = first ?? (int)(Offset.Y / Step);
        Offset = first is { } start ? new Vector2(0, start * Step) : base.Held(Offset);
        Fill();
        // Each cell that is still needed keeps its place, and with it the keyboard focus.
        foreach (var (index, cell) in before)
            if (CellOf(index) == cell) ShowCell(cell, index);
    }

    /// <summary>The cell of an entry, or null if it isn't visible.</summary>
    public Element? CellOf(int index) => m_Cells.GetValueOrDefault(index);

    /// <summary>
    /// Moves the mark for keys from its entry to another one, and scrolls there if it is out of sight: the entries may have changed their
    /// order.
    /// </summary>
    public void MoveMark(int index)
    {
        // What was marked may be hidden in the row that has taken its place.
        if (Focus.Last is not { } marked || FindRow(marked) is not { } row) return;
        var offset = Math.Clamp(Offset.Y, (index + 1) * Step - Extent.Y, index * Step);
        // Who turns the wheel leaves the mark behind. News that doesn't move its entry mustn't bring the list back there.
        if (row != index && offset != Offset.Y) ScrollTo(Held(new Vector2(0, offset)), 0);
        if (CellOf(index) is { } cell) Focus.Set(FindSame(marked, cell));
    }

    protected internal override void OnFrame()
    {
        base.OnFrame();
        Fill();
    }

    protected override void OnScrolled() => Fill();

    /// <summary>The ends are where the list was last found to stop, so it must be asked first how far it goes on.</summary>
    protected override Vector2 Held(Vector2 offset)
    {
        LookFor((int)MathF.Floor(offset.Y / Step), (int)MathF.Ceiling((offset.Y + Extent.Y) / Step));
        return base.Held(offset);
    }

    private void Fill()
    {
        if (!Running) return;
        var marked = Focus.Current;
        var row = FindRow(marked);
        // While keys walk in the list, there is one more at either end for them to go to.
        var more = row == null ? 0 : 1;
        var top = (int)MathF.Floor(Offset.Y / Step) - more;
        var bottom = (int)MathF.Ceiling((Offset.Y + Extent.Y) / Step) + more;
        LookFor(top, bottom);
        var (first, end) = (Math.Max(top, m_From), Math.Min(bottom, m_To));
        foreach (var index in m_Cells.Keys)
            if (index < first || index >= end) m_Leaving.Add(index);
        foreach (var index in m_Leaving) Return(index);
        m_Leaving.Clear();
        for (var i = first; i < end; i++)
            if (!m_Cells.ContainsKey(i)) Show(i);
        // Its cell may be used for another entry now, to which the mark would have leapt.
        if (row is { } last && first < end && (last < first || last >= end)) Focus.Set(FindSame(marked!, m_Cells[Math.Clamp(last, first, end - 1)]));
    }

    /// <summary>The index of the entry in whose cell an element is.</summary>
    private int? FindRow(Element? cell)
    {
        while (cell != null && cell.Parent != Content) cell = cell.Parent;
        if (cell == null) return null;
        foreach (var (index, other) in m_Cells)
            if (other == cell) return index;
        return null;
    }

    /// <summary>
    /// What another cell has in an element's place: who claims gift after gift goes on with the next one's button. The cell itself if the
    /// keys can't get there.
    /// </summary>
    private Element FindSame(Element marked, Element cell)
    {
        return Find(marked) is IFocusable { TakesFocus: true } and Element { Object.ActiveInTree: true } same ? same : cell;

        Element? Find(Element place) => place.Parent is { } above && above != Content
            ? Find(above)?.Children.ElementAtOrDefault(above.Children.ToList().IndexOf(place))
            : cell;
    }

    /// <summary>Finds out whether the entries between these indexes exist, if the count is unknown.</summary>
    private void LookFor(int top, int bottom)
    {
        if (Count >= 0) return;
        while (m_To < bottom && Exists?.Invoke(m_To) != false) m_To++;
        while (m_From > top && Exists?.Invoke(m_From - 1) != false) m_From--;
    }

    private void Show(int index)
    {
        if (!m_Free.TryPop(out var cell)) cell = Content.Add(CreateCell());
        m_Cells[index] = cell;
        cell.Anchor = Anchor.TopLeft;
        cell.Position = new Vector2(cell.Size.X * cell.Pivot.X, -index * Step - cell.Size.Y * (1 - cell.Pivot.Y));
        cell.Shown = true;
        ShowCell(cell, index);
    }

    private void Return(int index)
    {
        if (!m_Cells.Remove(index, out var cell)) return;
        cell.Shown = false;
        m_Free.Push(cell);
        ReturnCell?.Invoke(cell);
    }
}
