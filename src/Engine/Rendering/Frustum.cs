using Duneshift.Engine.Drawing;

namespace Duneshift.Engine.Rendering;

/// <summary>The part of space that a camera sees.</summary>
internal readonly struct Frustum
{
    private readonly Vector4 m_Left;
    private readonly Vector4 m_Right;
    private readonly Vector4 m_Bottom;
    private readonly Vector4 m_Top;
    private readonly Vector4 m_Near;
    private readonly Vector4 m_Far;
    private readonly Vector3 m_Forward;

    /// <param name="viewProjection">With depth from 0 near to 1 far.</param>
    /// <param name="forward">The direction of the camera.</param>
    public Frustum(in Matrix4x4 viewProjection, Vector3 forward)
    {
        var m = viewProjection;
        var x = new Vector4(m.M11, m.M21, m.M31, m.M41);
        var y = new Vector4(m.M12, m.M22, m.M32, m.M42);
        var z = new Vector4(m.M13, m.M23, m.M33, m.M43);
        var w = new Vector4(m.M14, m.M24, m.M34, m.M44);
        (m_Left, m_Right, m_Bottom, m_Top, m_Near, m_Far) = (w + x, w - x, w + y, w - y, z, w - z);
        m_Forward = forward;
    }

    /// <summary>The same, but only up to a distance from the eye.</summary>
    public Frustum(in Matrix4x4 viewProjection, Vector3 forward, Vector3 eye, float far) : this(viewProjection, forward) =>
        m_Far = new Vector4(-forward, Vector3.Dot(forward, eye) + far);

    /// <summary>True for the mirrored picture of a floor.</summary>
    public bool IsUpsideDown { get; init; }

    /// <summary>
    /// Metres along z between the top of something a metre high and the end of its shadow; positive if the sun is ahead. Only set for
    /// shadows.
    /// </summary>
    public float ShadowSlope { get; init; }

    public bool Sees(in Bounds bounds)
    {
        var center = new Vector4(bounds.Center, 1);
        var half = bounds.Size / 2;
        return Touches(m_Left) && Touches(m_Right) && Touches(m_Near) && Touches(m_Far) && Touches(m_Bottom) && Touches(m_Top);

        bool Touches(Vector4 plane) =>
            Vector4.Dot(plane, center) + Vector3.Dot(Vector3.Abs(new Vector3(plane.X, plane.Y, plane.Z)), half) >= 0;
    }

    /// <summary>The range along z, relative to the camera, in which something within reach may be visible.</summary>
    public (float From, float To) RangeAlongZ(float reach)
    {
        // The tops of tall things just behind the camera may still be visible.
        const float margin = 8;
        if (m_Forward.Z > 0.8f) return (-margin, reach);
        return m_Forward.Z < -0.8f ? (-reach, margin) : (-reach, reach);
    }
}
