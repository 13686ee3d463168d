using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Core.Marks;

/// <summary>Copies of a template that are used again and again.</summary>
public sealed class SceneObjectPool(SceneObject template, int maxPoolSize, SceneObject parent)
{
    private readonly Stack<SceneObject> m_Pool = [];

    public SceneObject Get()
    {
        if (!m_Pool.TryPop(out var copy)) return template.Copy(parent);
        copy.Active = true;
        return copy;
    }

    /// <summary>Keeps the copy for the next time, unless enough are waiting.</summary>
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
