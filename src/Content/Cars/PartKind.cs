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

    /// <summary>A dark line in a surface that takes its color from the material.</summary>
    Seam,
}
