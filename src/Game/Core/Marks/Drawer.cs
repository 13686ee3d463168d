using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Core.Marks;

/// <summary>Puts marks into the world, for whoever wants to see where the game thinks that things are.</summary>
public abstract class Drawer : Component
{
    private readonly List<SceneObject> m_Active = [];
    private SceneObjectPool? m_Pool;

    /// <summary>What a mark looks like.</summary>
    public SceneObject? Template { get; set; }

    /// <summary>The marks that are kept for the next time.</summary>
    protected virtual int MaxPoolSize => 50;

    /// <summary>Takes all marks away.</summary>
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
