using Duneshift.Engine.Interface;
using Duneshift.Game.Customization;

namespace Duneshift.Game.Menus;

/// <summary>The player's emojis or chat texts in the order of the race. They are reordered by their handles.</summary>
public sealed class LoadoutList : ScrollView
{
    private List<ExpressionEquipment> m_Entries = [];
    private ReorderableList m_Order = new();

    /// <summary>Raised when an entry was moved, hidden or shown again.</summary>
    public event Action? Changed;

    public required int Columns { private get; init; }

    /// <summary>The distance between two items.</summary>
    public required Vector2 Step { private get; init; }

    public IEnumerable<LoadoutItem> Items => m_Order.Items.Cast<LoadoutItem>();

    /// <param name="entries">This list is kept in the order of the items. Those that this version doesn't know come last, and get no item.</param>
    /// <param name="create">Creates the item for an entry.</param>
    internal void Fill(List<ExpressionEquipment> entries, Func<ExpressionEquipment, LoadoutItem> create)
    {
        m_Entries = entries;
        m_Order.Destroy();
        Content.Add(m_Order = new ReorderableList
        {
            Anchor = Anchor.TopLeft, Pivot = new Vector2(0, 1), Columns = Columns, Step = Step, CanDrag = false,
            Lifted = (item, isLifted) => ((LoadoutItem)item).IsLifted = isLifted,
        });
        m_Order.Reordered += OnItemDropped;
        foreach (var entry in entries.Where(entry => ChatManager.Instance.Knows(entry.Id)))
        {
            var item = create(entry);
            // Only the handle drags an item; anywhere else, dragging scrolls the list.
            item.Grip.Held += isHeld => m_Order.CanDrag = isHeld;
            item.HiddenChanged += () => Changed?.Invoke();
            item.Moved += OnMoved;
            m_Order.AddItem(item);
        }
    }

    private void OnItemDropped(int from, int to)
    {
        var entry = m_Entries[from];
        m_Entries.RemoveAt(from);
        m_Entries.Insert(to, entry);
        Changed?.Invoke();
    }

    private void OnMoved(LoadoutItem item, int right, int down)
    {
        var place = m_Order.Items.ToList().IndexOf(item);
        m_Order.MoveItem(place, place + right + down * Columns);
        Reveal(item);
    }
}
