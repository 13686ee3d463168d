namespace Duneshift.Engine.Hosting;

/// <summary>The window's drawing area, in pixels.</summary>
public static class Screen
{
    static Screen() => HostReset.Register(() => (Width, Height, SafeLeft) = (1280, 720, 0));

    public static int Width { get; set; } = 1280;

    public static int Height { get; set; } = 720;

    /// <summary>
    /// Pixels of an inch as gestures count it. What feels like one depends on how large the window looks, not on how dense
    /// its display is: a push across a quarter of it is an inch, under a thumb as with a mouse.
    /// </summary>
    public static float DotsPerInch => Width / 4f;

    /// <summary>Pixels at the left edge that a camera cut-out covers.</summary>
    public static int SafeLeft { get; set; }
}
