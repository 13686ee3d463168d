/*
 * Builds one group of flames for each of the two kinds of nitro when constructed, with a flame at
 * each exhaust, and afterwards only switches the groups, so that at most one is active.
 */
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles.Remote;

/// <summary>The flames behind the opponent's car, which depend on its kind of nitro.</summary>
internal sealed class NitroFlames
{
    private readonly SceneObject? m_NitroObject;
    private readonly SceneObject? m_SuperNitroObject;

    public NitroFlames(SceneObject car)
    {
        // Without this node both groups stay null, and Show does nothing.
        if (car.Find("Nitro/Effect") is not { } exhausts) return;
        var resources = ResourceManager.Instance.GameResources;
        m_NitroObject = Create("NitroParticleEffect", resources.NitroEffectPrefab, exhausts);
        m_SuperNitroObject = Create("SuperNitroParticleEffect", resources.SuperNitroEffectPrefab, exhausts);
    }

    public void Show(bool burns, bool isSuper)
    {
        if (m_NitroObject.Exists()) m_NitroObject.Active = burns && !isSuper;
        if (m_SuperNitroObject.Exists()) m_SuperNitroObject.Active = burns && isSuper;
    }

    private static SceneObject Create(string name, SceneObject? template, SceneObject exhausts)
    {
        // Stands beside the exhausts' node with the same local place and rotation, so each
        // exhaust's local values can be copied unchanged below.
        var flames = new SceneObject(name, exhausts.Parent) { Active = false };
        (flames.LocalPosition, flames.LocalRotation) = (exhausts.LocalPosition, exhausts.LocalRotation);
        foreach (var exhaust in exhausts.Children)
        {
            // Without a template the group stays empty but is still returned.
            if (template?.Copy(flames, "nitro") is not { } flame) continue;
            (flame.LocalPosition, flame.LocalRotation) = (exhaust.LocalPosition, exhaust.LocalRotation);
            flame.SetLayerBelow(exhausts.Layer);
        }

        return flames;
    }
}
