using Duneshift.Engine.Tweens;

namespace Duneshift.Engine.Interface;

/// <summary>Items in a column or grid that the player can reorder by dragging.</summary>
public class ReorderableList : Element, IDragHandler
{
    /// <summary>The surrounding view scrolls while an item is dragged this close to its top or bottom.</summary>
    private const float EdgeHeight = 70;

    private const float ScrollStep = 12;

    private readonly List<Element> m_Items = [];
    private Element? m_Dragged;
    private int m_Start;

    public ReorderableList() => CatchesPointers = true;

    /// <summary>Raised with the old and new index after an item was dropped at another place.</summary>
    public event Action<int, int>? Reordered;

    /// <summary>Called with true when an item is picked up and with false when it is dropped.</summary>
    public Action<Element, bool>? Lifted { private get; init; }

    /// <summary>Whether items can be dragged. Otherwise a drag scrolls the surrounding view.</summary>
    public bool CanDrag { get; set; } = true;

    public int Columns { get; init; } = 1;

    /// <summary>Distance from one item to the next.</summary>
    public Vector2 Step { get; init; } = new(300, 92);

    /// <summary>The items in their current order.</summary>
    public IReadOnlyList<Element> Items => m_Items;

    public void AddItem(Element item)
    {
        Add(item);
        m_Items.Add(item);
        item.Anchor = Anchor.TopLeft;
        item.Position = PlaceOf(item, m_Items.Count - 1);
        var rows = (m_Items.Count + Columns - 1) / Columns;
        Size = new Vector2(Math.Min(Columns, m_Items.Count) * Step.X, rows * Step.Y);
    }

    /// <summary>Moves an item without dragging, for players who use keys.</summary>
    public void MoveItem(int from, int to)
    {
        if (from == to || to < 0 || to >= m_Items.Count) return;
        var item = m_Items[from];
        MoveTo(item, to);
        Tweening.Kill(item);
        item.Position = PlaceOf(item, to);
        Reordered?.Invoke(from, to);
    }

    public bool TakesDrag(PointerPress press) => CanDrag && ItemOf(press) != null;

    public void OnDragStarted(PointerPress press)
    {
        m_Dragged = ItemOf(press);
        if (m_Dragged == null) return;
        m_Start = m_Items.IndexOf(m_Dragged);
        m_Dragged.BringToFront();
        m_Dragged.ScaleTo(1.05f, 0.1f);
        Lifted?.Invoke(m_Dragged, true);
    }

    public void OnDragged(PointerPress press)
    {
        if (m_Dragged == null) return;
        m_Dragged.Position += press.Move;
        MoveTo(m_Dragged, IndexAt(m_Dragged));
    }

    public void OnDragEnded(PointerPress press)
    {
        if (m_Dragged is not { } item) return;
        m_Dragged = null;
        Lifted?.Invoke(item, false);
        var end = m_Items.IndexOf(item);
        Settle(end);
        if (end != m_Start) Reordered?.Invoke(m_Start, end);
    }

    protected internal override void OnFrame()
    {
        if (m_Dragged == null || Object.GetAbove<ScrollView>() is not { } view) return;
        var place = view.ToLocal(m_Dragged.ToScreen(Vector2.Zero)).Y + view.Extent.Y * view.Pivot.Y;
        var way = place < EdgeHeight ? ScrollStep : place > view.Extent.Y - EdgeHeight ? -ScrollStep : 0;
        var offset = Vector2.Clamp(view.Offset + new Vector2(0, way), Vector2.Zero, view.MostOffset);
        // Keep the dragged item under the pointer.
        m_Dragged.Y -= offset.Y - view.Offset.Y;
        view.Offset = offset;
        MoveTo(m_Dragged, IndexAt(m_Dragged));
    }

    private void MoveTo(Element item, int index)
    {
        var current = m_Items.IndexOf(item);
        if (index == current) return;
        m_Items.RemoveAt(current);
        m_Items.Insert(index, item);
        for (var i = 0; i < m_Items.Count; i++)
            if (m_Items[i] != item) Settle(i);
    }

    private Element? ItemOf(PointerPress press)
    {
        foreach (var item in m_Items)
        {
            var way = item.ToLocal(press.Start) / item.Extent + item.Pivot;
            if (way is { X: >= 0 and <= 1, Y: >= 0 and <= 1 }) return item;
        }

        return null;
    }

    private void Settle(int index)
    {
        var item = m_Items[index];
        Tweening.Kill(item);
        item.Scale = Vector2.One;
        item.MoveTo(PlaceOf(item, index), 0.15f);
    }

    private Vector2 PlaceOf(Element item, int index) =>
        new(index % Columns * Step.X + item.Size.X * item.Pivot.X, -(index / Columns) * Step.Y - item.Size.Y * (1 - item.Pivot.Y));

    private int IndexAt(Element item)
    {
        var way = item.Position - PlaceOf(item, 0);
        var column = Math.Clamp((int)MathF.Round(way.X / Step.X), 0, Columns - 1);
        var row = Math.Max(0, (int)MathF.Round(-way.Y / Step.Y));
        return Math.Min(row * Columns + column, m_Items.Count - 1);
    }
}
