namespace Duneshift.Engine.Drawing;

/// <summary>What a camera's picture is cleared to before drawing.</summary>
public enum ClearMode
{
    Sky,
    Color,

    /// <summary>Keeps the picture and only clears the depth.</summary>
    Depth,
    Nothing,
}
