namespace Duneshift.Engine.Hosting;

/// <summary>The window's drawing area, in pixels.</summary>
public static class Screen
{
    static Screen() => HostReset.Register(() => (Width, Height, DotsPerInch, SafeLeft) = (1280, 720, 96, 0));

    public static int Width { get; set; } = 1280;

    public static int Height { get; set; } = 720;

    /// <summary>How dense the display is, for gestures that should feel the same on each.</summary>
    public static float DotsPerInch { get; set; } = 96;

    /// <summary>Pixels at the left edge that a camera cut-out covers.</summary>
    public static int SafeLeft { get; set; }
}
