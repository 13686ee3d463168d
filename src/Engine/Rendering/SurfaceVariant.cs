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

    /// <summary>Reads the shadow map once for each point.</summary>
    Shadowed = 8,

    /// <summary>Reads it four times, for soft rims.</summary>
    SoftlyShadowed = 16,
    Lamps = 32,
    Lights = 64,
    FloorMirror = 128,

    /// <summary>Leaves highlights to lacquer alone.</summary>
    Plain = 256,

    /// <summary>Too near to the eye for any fog.</summary>
    Near = 512,

    /// <summary>In a closed room, which has no sun, no sky and no fog.</summary>
    Indoors = 1024,
}
