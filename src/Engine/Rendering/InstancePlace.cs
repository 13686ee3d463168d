using System.Runtime.InteropServices;
using Duneshift.Engine.Drawing;

namespace Duneshift.Engine.Rendering;

/// <summary>The place of a mesh's copy as the shaders read it: the three rows of the matrix that result in x, y and z.</summary>
[StructLayout(LayoutKind.Sequential)]
internal readonly record struct InstancePlace(Vector4 X, Vector4 Y, Vector4 Z, float Variation)
{
    public InstancePlace(in Matrix4x4 place, float variation = 0)
        : this(
            new Vector4(place.M11, place.M21, place.M31, place.M41),
            new Vector4(place.M12, place.M22, place.M32, place.M42),
            new Vector4(place.M13, place.M23, place.M33, place.M43),
            variation)
    {
    }

    public static InstancePlace Of(in Placement placement)
    {
        var place = Matrix4x4.CreateScale(placement.Scale) * Matrix4x4.CreateRotationY(placement.Yaw * Maths.ToRadians);
        place.Translation = placement.Position;
        return new InstancePlace(place, placement.Variation);
    }
}
