namespace Duneshift.Engine.Rendering;

/// <summary>
/// Features that a pass needs from a surface's shader. Shaders are built without the others, so those cost nothing.
/// </summary>
[Flags]
internal enum SurfaceVariant
{
    None = 0,

    /// <summary>Draws into the shadow map.</summary>
    ShadowPass = 1,

    /// <summary>Draws many copies from a fixed buffer, relative to a single object.</summary>
    Scattered = 2,
    Skinned = 4,

    Lamps = 8,
    Lights = 16,
    FloorMirror = 32,

    /// <summary>Without shadows, and with highlights only on lacquer.</summary>
    Plain = 64,

    /// <summary>Close to the camera, so without fog.</summary>
    Near = 128,

    /// <summary>In a closed room, without sun, sky and fog.</summary>
    Indoors = 256,

    /// <summary>Visible beyond the end of the view.</summary>
    Landmark = 512,
}
