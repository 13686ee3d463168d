using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Drawing;

/// <summary>A camera that looks along its object's forward axis.</summary>
public sealed class Camera : Component
{
    private const float FastestDrive = 120;

    private Vector3 m_Before;
    private float m_FieldOfView = 60;
    private float m_LastFieldOfView;
    private int m_ZoomedInFrame = -1;

    /// <summary>Cameras with a higher order draw later, over the others.</summary>
    public int Order { get; set; }

    /// <summary>The visible layers, one bit each.</summary>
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

    /// <summary>Half the height of the view in an orthographic projection; 0 for a perspective one.</summary>
    public float FlatHalfHeight { get; set; }

    /// <summary>Flips the picture horizontally, for mirrors.</summary>
    public bool IsMirrored { get; set; }

    /// <summary>The texture to draw into, or null for the window.</summary>
    public RenderTexture? Target { get; set; }

    /// <summary>True after its first frame.</summary>
    internal bool HasRun { get; private set; }

    /// <summary>In metres per second, without cuts and jumps.</summary>
    internal float Speed { get; private set; }

    /// <summary>Raised right before this camera draws.</summary>
    public event Action? Drawing;

    /// <summary>Raised right after this camera has drawn a whole picture.</summary>
    public event Action? Drawn;

    /// <summary>The field of view, interpolated between frames.</summary>
    private float ShownFieldOfView => Motion.Share < 1 && m_ZoomedInFrame == Clock.Frame && !Object.HasJumped
        ? Maths.Lerp(m_LastFieldOfView, m_FieldOfView, Motion.Share)
        : m_FieldOfView;

    public Matrix4x4 View => Matrix4x4.CreateLookToLeftHanded(Object.Position, Object.Forward, Object.Up);

    /// <summary>Depth from 0 (near) to 1 (far), x right and y up.</summary>
    /// <param name="reach">How much farther than <see cref="Far"/> the depth reaches.</param>
    public Matrix4x4 Projection(float aspect, float reach = 1)
    {
        var projection = FlatHalfHeight > 0
            ? Matrix4x4.CreateOrthographicLeftHanded(FlatHalfHeight * 2 * aspect, FlatHalfHeight * 2, Near, Far * reach)
            : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(ShownFieldOfView * Maths.ToRadians, aspect, Near, Far * reach);
        return IsMirrored ? projection * Matrix4x4.CreateScale(-1, 1, 1) : projection;
    }

    /// <summary>The direction from the camera through a point of the window, in pixels from the top left.</summary>
    public Vector3 DirectionThrough(Vector2 screenPoint)
    {
        Matrix4x4.Invert(View * Projection((float)Screen.Width / Screen.Height), out var back);
        var seen = screenPoint / new Vector2(Screen.Width, Screen.Height) * 2 - Vector2.One;
        var far = Vector4.Transform(new Vector4(seen.X, -seen.Y, 1, 1), back);
        return Vector3.Normalize(new Vector3(far.X, far.Y, far.Z) / far.W - Object.Position);
    }

    /// <summary>The window position of a point in the world, or null if it is behind the camera.</summary>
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
