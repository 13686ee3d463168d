using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles;

/// <summary>Sparks and dust at the place of a crash.</summary>
/// <param name="size">The size of the effect, which must be larger when seen from another car.</param>
internal sealed class Impact(SceneObject car, int layer, float size = 1)
{
    private SceneObject? m_Effect;

    /// <param name="place">The place on the car.</param>
    public void Fly(Vector3 place)
    {
        if ((m_Effect ??= Create()) is not { } effect) return;
        effect.LocalPosition = place;
        foreach (var source in effect.GetAllBelow<ParticleSource>()) source.Play();
    }

    private SceneObject? Create()
    {
        if (ResourceManager.Instance.GameResources.CarImpactPrefab?.Copy(car) is not { } effect) return null;
        effect.SetLayerBelow(layer);
        foreach (var source in effect.GetAllBelow<ParticleSource>())
            (source.StartSize, source.EndSize) = (source.StartSize * size, source.EndSize * size);
        return effect;
    }
}
