namespace Duneshift.Engine.Interface;

/// <summary>Sizes and durations that all widgets share.</summary>
public static class Measure
{
    /// <summary>Radius of all corners.</summary>
    public const float Radius = 12;

    /// <summary>Corner radius of parts inside a rounded element.</summary>
    public const float InnerRadius = 8;

    /// <summary>Distance from the edge of the screen.</summary>
    public const float ScreenMargin = 64;

    /// <summary>Smallest size of anything that can be pressed.</summary>
    public const float Target = 68;

    /// <summary>Horizontal offset per unit of height for slanted shapes: 15 degrees.</summary>
    public const float Lean = 0.268f;

    public const float HoverTime = 0.08f;

    public const float PressTime = 0.05f;

    public const float ReleaseTime = 0.12f;
}
