using Duneshift.Content.Modelling;

namespace Duneshift.Content.Maps;

/// <summary>Something that is placed many times along a road.</summary>
/// <param name="Name">The name of its mesh and its object.</param>
/// <param name="Shape">Its foot is at the origin. It has one slot for each material.</param>
/// <param name="Materials">Base names of its materials.</param>
internal sealed record Thing(string Name, MeshBuilder Shape, params string[] Materials)
{
    /// <summary>A simpler shape, used from this distance on.</summary>
    public (MeshBuilder Shape, float Distance)? Far { get; init; }

    /// <summary>Metres in which the simpler shape sinks into the full one.</summary>
    public float Overlap { get; init; }

    /// <summary>Not drawn beyond this distance; 0 for no limit.</summary>
    public float Reach { get; init; }

    public Detail Detail { get; init; } = Detail.Always;

    public bool CastsShadow { get; init; } = true;

    public bool IsReflected { get; init; } = true;

    /// <summary>Visible far beyond everything else.</summary>
    public bool IsLandmark { get; init; }
}
