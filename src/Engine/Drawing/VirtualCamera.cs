using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Drawing;

/// <summary>A position and field of view that a <see cref="CameraRig"/> can take over.</summary>
public sealed class VirtualCamera : Component
{
    private static readonly List<VirtualCamera> m_Running = [];

    static VirtualCamera() => HostReset.Register(m_Running.Clear);

    /// <summary>The camera with the highest priority is live; if there are several, the one that was enabled last.</summary>
    public int Priority { get; set; }

    /// <summary>Vertical, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;

    public float Near { get; set; } = 0.1f;

    public float Far { get; set; } = 250;

    public static VirtualCamera? Live
    {
        get
        {
            VirtualCamera? live = null;
            foreach (var camera in m_Running)
                if (live == null || camera.Priority >= live.Priority) live = camera;
            return live;
        }
    }

    protected internal override void OnEnabled() => m_Running.Add(this);

    protected internal override void OnDisabled() => m_Running.Remove(this);
}
