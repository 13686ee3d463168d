namespace Duneshift.Engine.Drawing;

/// <summary>What a camera starts from.</summary>
public enum ClearMode
{
    Sky,
    Color,

    /// <summary>Keeps the picture, forgets the depth.</summary>
    Depth,
    Nothing,
}
