using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles;

/// <summary>Sparks and dust at the place of a crash.</summary>
internal sealed class Impact
{
    private readonly SceneObject? m_Effect;

    /// <param name="size">The size of the effect, which must be larger when seen from another car.</param>
    public Impact(SceneObject car, int layer, float size = 1)
    {
        m_Effect = ResourceManager.Instance.GameResources.CarImpactPrefab?.Copy(car);
        m_Effect?.SetLayerBelow(layer);
        foreach (var source in m_Effect?.GetAllBelow<ParticleSource>() ?? [])
            (source.StartSize, source.EndSize) = (source.StartSize * size, source.EndSize * size);
    }

    /// <param name="place">The place on the car.</param>
    public void Fly(Vector3 place)
    {
        if (m_Effect == null) return;
        m_Effect.LocalPosition = place;
        foreach (var source in m_Effect.GetAllBelow<ParticleSource>()) source.Play();
    }
}
