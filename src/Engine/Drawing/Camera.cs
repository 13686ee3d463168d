using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Drawing;

/// <summary>An eye that looks along its object's forward axis.</summary>
public sealed class Camera : Component
{
    private const float FastestDrive = 120;

    private Vector3 m_Before;
    private float m_FieldOfView = 60;
    private float m_LastFieldOfView;
    private int m_ZoomedInFrame = -1;

    /// <summary>Cameras draw in this order; later ones over earlier ones.</summary>
    public int Order { get; set; }

    /// <summary>Layers that this camera sees, a bit each.</summary>
    public uint Layers { get; set; } = uint.MaxValue;

    public ClearMode Clear { get; set; } = ClearMode.Sky;

    public Vector4 ClearColor { get; set; } = new(0, 0, 0, 1);

    /// <summary>Vertical, in degrees.</summary>
    public float FieldOfView
    {
        get => m_FieldOfView;
        set
        {
            if (m_ZoomedInFrame != Clock.Frame) (m_ZoomedInFrame, m_LastFieldOfView) = (Clock.Frame, m_FieldOfView);
            m_FieldOfView = value;
        }
    }

    public float Near { get; set; } = 0.1f;

    public float Far { get; set; } = 250;

    /// <summary>Half the height of the view when it has no perspective; 0 for perspective.</summary>
    public float FlatHalfHeight { get; set; }

    /// <summary>Swaps left and right, as a mirror does.</summary>
    public bool IsMirrored { get; set; }

    /// <summary>Drawn into this picture instead of the window.</summary>
    public RenderTexture? Target { get; set; }

    /// <summary>True from its first frame on.</summary>
    internal bool HasRun { get; private set; }

    /// <summary>Metres a second. Cuts and jumps don't count.</summary>
    internal float Speed { get; private set; }

    /// <summary>Runs right before this camera draws.</summary>
    public event Action? Drawing;

    /// <summary>Runs right after this camera has drawn.</summary>
    public event Action? Drawn;

    /// <summary>The field of view in the picture being drawn.</summary>
    private float ShownFieldOfView => Motion.Share < 1 && m_ZoomedInFrame == Clock.Frame && !Object.HasJumped
        ? Maths.Lerp(m_LastFieldOfView, m_FieldOfView, Motion.Share)
        : m_FieldOfView;

    public Matrix4x4 View => Matrix4x4.CreateLookToLeftHanded(Object.Position, Object.Forward, Object.Up);

    /// <summary>Depth 0 near to 1 far, x right and y up.</summary>
    public Matrix4x4 Projection(float aspect)
    {
        var projection = FlatHalfHeight > 0
            ? Matrix4x4.CreateOrthographicLeftHanded(FlatHalfHeight * 2 * aspect, FlatHalfHeight * 2, Near, Far)
            : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(ShownFieldOfView * Maths.ToRadians, aspect, Near, Far);
        return IsMirrored ? projection * Matrix4x4.CreateScale(-1, 1, 1) : projection;
    }

    /// <summary>Which way something lies that is seen at a point of the window, in pixels from its top left.</summary>
    public Vector3 DirectionThrough(Vector2 screenPoint)
    {
        Matrix4x4.Invert(View * Projection((float)Screen.Width / Screen.Height), out var back);
        var seen = screenPoint / new Vector2(Screen.Width, Screen.Height) * 2 - Vector2.One;
        var far = Vector4.Transform(new Vector4(seen.X, -seen.Y, 1, 1), back);
        return Vector3.Normalize(new Vector3(far.X, far.Y, far.Z) / far.W - Object.Position);
    }

    /// <summary>Where a point of the world is seen in the window; nothing for what lies behind the camera.</summary>
    public Vector2? ToScreen(Vector3 point)
    {
        var seen = Vector4.Transform(new Vector4(point, 1), View * Projection((float)Screen.Width / Screen.Height));
        if (seen.W <= Near) return null;
        return new Vector2(seen.X / seen.W + 1, 1 - seen.Y / seen.W) / 2 * new Vector2(Screen.Width, Screen.Height);
    }

    protected internal override void OnLateFrame()
    {
        HasRun = true;
        if (Clock.Delta <= 0) return;
        var speed = Vector3.Distance(Object.Position, m_Before) / Clock.Delta;
        m_Before = Object.Position;
        if (speed < FastestDrive) Speed += (speed - Speed) * 0.2f;
    }

    internal void BeginDrawing() => Drawing?.Invoke();

    internal void EndDrawing() => Drawn?.Invoke();

    protected internal override void OnEnabled() => DrawList.Add(this);

    protected internal override void OnDisabled() => DrawList.Remove(this);
}
