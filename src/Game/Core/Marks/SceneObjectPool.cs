using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Core.Marks;

/// <summary>Copies of a template for reuse.</summary>
public sealed class SceneObjectPool(SceneObject template, int maxPoolSize, SceneObject parent)
{
    private readonly Stack<SceneObject> m_Pool = [];

    public SceneObject Get()
    {
        if (!m_Pool.TryPop(out var copy)) return template.Copy(parent);
        copy.Active = true;
        return copy;
    }

    /// <summary>Keeps the copy for reuse, unless the pool is full.</summary>
    public void Return(SceneObject go)
    {
        if (m_Pool.Count >= maxPoolSize)
        {
            go.Destroy();
            return;
        }

        go.Active = false;
        m_Pool.Push(go);
    }
}
