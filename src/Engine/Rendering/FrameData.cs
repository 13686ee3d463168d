/*
 * Holds the values that the shaders read for a frame, laid out in memory as their uniform block
 * expects. Each Vector3 is followed by a float that fills up its 16 bytes, so inserting, removing
 * or moving one field shifts those after it. LightPicker fills the light arrays and their count.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Duneshift.Engine.Drawing;

namespace Duneshift.Engine.Rendering;

/// <summary>The uniform block of Shaders/frame.glsl. The order of the fields must be the same.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct FrameData
{
    public const int MostLights = 4;

    public Matrix4x4 ViewProjection;
    public Matrix4x4 ShadowProjection;
    public Vector3 CameraPosition;
    public float Time;
    public Vector3 SunDirection;
    public float Wetness;
    public Vector3 SunLight;
    public float Night;
    public HarmonicArray Ambient;
    public Vector3 GroundLight;
    public float FogDensity;
    public float FogFalloff;
    public float FarStart;
    public float FarEnd;
    public float HorizonRow;
    /// <summary>
    /// Its 8 bytes and the two floats after it make up 16, so LampRows starts on a 16-byte
    /// boundary.
    /// </summary>
    public Vector2 PixelSize;
    public float Exposure;
    /// <summary>
    /// LightPicker leaves entries of the light arrays from this index on unwritten.
    /// </summary>
    public float LightCount;
    public Vector4 LampRows;
    public Vector3 LampLight;
    public float LampHeight;
    public Vector3 Flash;
    public float CameraSpeed;
    public LightArray LightPlaces;
    public LightArray LightColors;
    public LightArray LightBeams;
    public Vector4 RoomLowest;
    public Vector4 RoomHighest;
    public Vector3 RoomEye;
    public float ShadowLooks;
    public Vector4 EyeOnPicture;

    /// <summary>The color of a tunnel's roof, and how much of the reflected sky it covers.</summary>
    public Vector4 Roof;

    /// <inheritdoc cref="Surroundings.CameraLight"/>
    public Vector4 CameraLight;

    [InlineArray(Harmonics.Count)]
    public struct HarmonicArray
    {
        private Vector4 m_First;
    }

    [InlineArray(MostLights)]
    public struct LightArray
    {
        private Vector4 m_First;
    }
}
