namespace Duneshift.Engine.Interface;

/// <summary>The direction in which an image is filled.</summary>
public enum ImageFill
{
    Whole, FromLeft, FromRight, FromBottom, FromTop,

    /// <summary>Around the center, clockwise from the top.</summary>
    Clockwise,

    /// <summary>Around the center, clockwise from the bottom.</summary>
    ClockwiseFromBottom,
}
