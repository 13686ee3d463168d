namespace Duneshift.Engine.Interface;

/// <summary>From where an image fills up.</summary>
public enum ImageFill
{
    Whole, FromLeft, FromRight, FromBottom, FromTop,

    /// <summary>Around the center, clockwise from the top.</summary>
    Clockwise,

    /// <summary>Around the center, clockwise from the bottom.</summary>
    ClockwiseFromBottom,
}
