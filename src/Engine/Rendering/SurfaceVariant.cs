namespace Duneshift.Engine.Rendering;

/// <summary>What a surface's shader has to know how to do in a pass; left out, it costs nothing.</summary>
[Flags]
internal enum SurfaceVariant
{
    None = 0,

    /// <summary>Draws into the sun's shadow map.</summary>
    ShadowPass = 1,

    /// <summary>Many places in a fixed buffer, moved together by one object.</summary>
    Scattered = 2,
    Skinned = 4,

    Lamps = 8,
    Lights = 16,
    FloorMirror = 32,

    /// <summary>Without shadows, and highlights only on lacquer.</summary>
    Plain = 64,

    /// <summary>Too near to the eye for any fog.</summary>
    Near = 128,

    /// <summary>In a closed room, which has no sun, no sky and no fog.</summary>
    Indoors = 256,
}
