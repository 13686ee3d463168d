using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Duneshift.Engine.Rendering;

/// <summary>The uniform block of Shaders/frame.glsl, field by field.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct FrameData
{
    public Matrix4x4 ViewProjection;
    public Matrix4x4 ShadowProjection;
    public Vector3 CameraPosition;
    public float Time;
    public Vector3 SunDirection;
    public float Wetness;
    public Vector3 SunLight;
    public float Night;
    public Harmonics Ambient;
    public Vector3 Zenith;
    public float FogDensity;
    public Vector3 MiddleSky;
    public float FogFalloff;
    public Vector3 Horizon;
    public float FarStart;
    public Vector3 HorizonAtSun;
    public float FarEnd;
    public Vector3 SunGlow;
    public float Exposure;
    public Vector2 PixelSize;
    public Vector2 PictureSize;

    [InlineArray(9)]
    public struct Harmonics
    {
        private Vector4 m_First;
    }
}
