/*
 * Keeps the components of one hook in calling order. Add only queues a component; BeginPass drops
 * the stopped ones, sorts the queued ones in and hands out the list. m_Members and m_Orders run in
 * parallel, so each change must be made to both.
 */
using System.Runtime.InteropServices;

namespace Duneshift.Engine.Scenes;

/// <summary>The components with a certain hook, sorted by <see cref="OrderAttribute"/> and then by when they were added.</summary>
internal sealed class HookList
{
    private readonly List<Component> m_Members = [];
    private readonly List<int> m_Orders = [];
    private readonly HashSet<Component> m_Known = [];
    private readonly List<(Component Component, int Order)> m_Joining = [];

    public void Add(Component component, int order)
    {
        // A component that stops and runs again before the next pass is still known, so it keeps
        // its place and isn't listed twice.
        if (m_Known.Add(component)) m_Joining.Add((component, order));
    }

    /// <summary>Adds new components, removes those that no longer run, and returns the rest for this pass.</summary>
    public ReadOnlySpan<Component> BeginPass()
    {
        // Compacts both lists in place without changing the order.
        var kept = 0;
        for (var i = 0; i < m_Members.Count; i++)
        {
            var member = m_Members[i];
            if (!member.Running)
            {
                m_Known.Remove(member);
                continue;
            }

            m_Members[kept] = member;
            m_Orders[kept++] = m_Orders[i];
        }

        m_Members.RemoveRange(kept, m_Members.Count - kept);
        m_Orders.RemoveRange(kept, m_Orders.Count - kept);

        foreach (var (component, order) in m_Joining)
        {
            if (!component.Running)
            {
                m_Known.Remove(component);
                continue;
            }

            // Goes behind members of equal order: with orders 0, 0, 5 a new 0 lands at index 2.
            var place = m_Members.Count;
            while (place > 0 && m_Orders[place - 1] > order) place--;
            m_Members.Insert(place, component);
            m_Orders.Insert(place, order);
        }

        m_Joining.Clear();
        // The span shows the list's own storage, so m_Members mustn't change while the caller
        // walks it.
        return CollectionsMarshal.AsSpan(m_Members);
    }

    public void Clear()
    {
        m_Members.Clear();
        m_Orders.Clear();
        m_Known.Clear();
        m_Joining.Clear();
    }
}
