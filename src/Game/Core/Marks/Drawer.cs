using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Core.Marks;

/// <summary>Draws marks in the world that show where the game assumes things to be, for developers.</summary>
public abstract class Drawer : Component
{
    private readonly List<SceneObject> m_Active = [];
    private SceneObjectPool? m_Pool;

    /// <summary>The object that is copied for each mark.</summary>
    public SceneObject? Template { get; set; }

    /// <summary>The most marks that are kept for reuse.</summary>
    protected virtual int MaxPoolSize => 50;

    /// <summary>Removes all marks.</summary>
    public void Clean()
    {
        foreach (var mark in m_Active) m_Pool!.Return(mark);
        m_Active.Clear();
    }

    protected SceneObject Take(Vector3 position)
    {
        m_Pool ??= new SceneObjectPool(Template ?? new SceneObject("Mark"), MaxPoolSize, Object);
        var mark = m_Pool.Get();
        mark.Position = position;
        m_Active.Add(mark);
        return mark;
    }
}
