using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Animation;

/// <summary>
/// Rotates by half as much as another joint of the same parent. Skin that is bound to it keeps its volume when an elbow or knee
/// bends.
/// </summary>
[Order(100)]
public sealed class HalfTurn : Component
{
    private Quaternion m_Rest;

    public SceneObject? Of { get; set; }

    protected internal override void OnCreated() => m_Rest = Of?.LocalRotation ?? Quaternion.Identity;

    protected internal override void OnLateFrame()
    {
        if (!Of.Exists()) return;
        var turned = Of.LocalRotation * Quaternion.Conjugate(m_Rest);
        Object.LocalRotation = Quaternion.Slerp(Quaternion.Identity, turned, 0.5f);
        Object.LocalPosition = Of.LocalPosition;
    }
}
