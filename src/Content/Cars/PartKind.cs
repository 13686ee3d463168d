namespace Duneshift.Content.Cars;

/// <summary>Finishes that need their own treatment in the shader.</summary>
internal enum PartKind
{
    Plain,

    /// <summary>Takes its color from the material.</summary>
    Paint,

    /// <summary>Horizontal slats.</summary>
    Slats,

    /// <summary>Dim by day, dazzling at night.</summary>
    Headlight,

    /// <summary>Brighter the darker it is, but never as bright as when the car brakes.</summary>
    TailLight,

    /// <summary>A dark line in a surface that takes its color from the material.</summary>
    Seam,
}
