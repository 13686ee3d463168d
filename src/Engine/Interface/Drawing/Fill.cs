namespace Duneshift.Engine.Interface;

/// <summary>A color, or two that run into each other from top to bottom.</summary>
public readonly record struct Fill(Color Top, Color Bottom)
{
    public static implicit operator Fill(Color color) => new(color, color);
}
