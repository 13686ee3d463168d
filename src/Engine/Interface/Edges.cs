namespace Duneshift.Engine.Interface;

/// <summary>Distances from the four sides of an area.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float all) : this(all, all, all, all) { }

    public Edges(float sideways, float upright) : this(sideways, upright, sideways, upright) { }

    public float Across => Left + Right;

    public float Down => Top + Bottom;
}
