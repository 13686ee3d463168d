namespace Duneshift.Content.Cars;

/// <summary>Finishes that the shader treats in a way of their own.</summary>
internal enum PartKind
{
    Plain,

    /// <summary>Takes its color from the material.</summary>
    Paint,

    /// <summary>Horizontal slats.</summary>
    Slats,

    /// <summary>Dim by day, dazzling at night.</summary>
    Headlight,

    /// <summary>A dark line in what takes its color from the material.</summary>
    Seam,
}
