using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Animation;

/// <summary>
/// Turns by half of what another joint of the same parent does. Skin that hangs on it keeps its volume where an elbow or
/// a knee bends.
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
