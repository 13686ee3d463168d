using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Drawing;

/// <summary>Moves the camera of its object to the live <see cref="VirtualCamera"/>, after everything else has moved.</summary>
[Order(1000)]
public sealed class CameraRig : Component
{
    private Camera? m_Camera;
    private VirtualCamera? m_Live;
    private Vector3 m_FromPosition;
    private Quaternion m_FromRotation;
    private float m_FromFieldOfView;
    private float m_BlendLength;
    private float m_BlendTime;

    /// <summary>Seconds of the transition when another virtual camera becomes live; 0 for a cut.</summary>
    public float BlendSeconds { get; set; }

    /// <summary>Ends a transition that is still going on.</summary>
    public void EndBlend() => m_BlendTime = m_BlendLength;

    protected internal override void OnCreated() => m_Camera = Get<Camera>();

    protected internal override void OnLateFrame()
    {
        if (VirtualCamera.Live is not { } live || m_Camera == null) return;
        if (live != m_Live) BeginBlend(live);

        if (live.Object.HasJumped) Object.MarkJump();
        m_BlendTime += Clock.Delta;
        var share = m_BlendTime >= m_BlendLength ? 1 : m_BlendTime / m_BlendLength;
        // Start at constant speed and slow down towards the end.
        share *= 1 + share - share * share;
        Object.SetPlace(
            Vector3.Lerp(m_FromPosition, live.Object.Position, share),
            Quaternion.Slerp(m_FromRotation, live.Object.Rotation, share));
        m_Camera.FieldOfView = Maths.Lerp(m_FromFieldOfView, live.FieldOfView, share);
        m_Camera.Near = live.Near;
        m_Camera.Far = live.Far;
    }

    protected internal override void OnShifted(Vector3 offset) => m_FromPosition += offset;

    private void BeginBlend(VirtualCamera live)
    {
        m_BlendLength = m_Live == null ? 0 : BlendSeconds;
        if (m_BlendLength == 0) Object.MarkJump();
        m_BlendTime = 0;
        m_Live = live;
        m_FromPosition = Object.Position;
        m_FromRotation = Object.Rotation;
        m_FromFieldOfView = m_Camera!.FieldOfView;
    }
}
