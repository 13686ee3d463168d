namespace Duneshift.Engine.Interface;

/// <summary>A single color or a vertical gradient.</summary>
public readonly record struct Fill(Color Top, Color Bottom)
{
    public static implicit operator Fill(Color color) => new(color, color);
}
