namespace Duneshift.Engine.Interface;

/// <summary>The lengths and times that all widgets share.</summary>
public static class Measure
{
    /// <summary>The one radius of corners.</summary>
    public const float Radius = 12;

    /// <summary>Corners of what is set inside something rounded.</summary>
    public const float InnerRadius = 8;

    /// <summary>From the edge of the screen to what stands there.</summary>
    public const float ScreenMargin = 64;

    /// <summary>The least size of what is pressed.</summary>
    public const float Target = 68;

    /// <summary>Sideways per height of what leans forward: 15 degrees.</summary>
    public const float Lean = 0.268f;

    public const float HoverTime = 0.08f;

    public const float PressTime = 0.05f;

    public const float ReleaseTime = 0.12f;
}
