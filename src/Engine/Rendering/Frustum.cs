using Duneshift.Engine.Drawing;

namespace Duneshift.Engine.Rendering;

/// <summary>The space that a camera sees.</summary>
internal readonly struct Frustum
{
    private readonly Vector4 m_Left;
    private readonly Vector4 m_Right;
    private readonly Vector4 m_Bottom;
    private readonly Vector4 m_Top;
    private readonly Vector4 m_Near;
    private readonly Vector4 m_Far;

    public Frustum(in Matrix4x4 viewProjection)
    {
        var m = Matrix4x4.Transpose(viewProjection);
        var x = new Vector4(m.M11, m.M12, m.M13, m.M14);
        var y = new Vector4(m.M21, m.M22, m.M23, m.M24);
        var z = new Vector4(m.M31, m.M32, m.M33, m.M34);
        var w = new Vector4(m.M41, m.M42, m.M43, m.M44);
        (m_Left, m_Right, m_Bottom, m_Top, m_Near, m_Far) = (w + x, w - x, w + y, w - y, z, w - z);
    }

    public bool Sees(in Bounds bounds)
    {
        var center = new Vector4(bounds.Center, 1);
        var half = bounds.Size / 2;
        return Touches(m_Left) && Touches(m_Right) && Touches(m_Near) && Touches(m_Far) && Touches(m_Bottom) && Touches(m_Top);

        bool Touches(Vector4 plane) =>
            Vector4.Dot(plane, center) + Vector3.Dot(Vector3.Abs(new Vector3(plane.X, plane.Y, plane.Z)), half) >= 0;
    }
}
