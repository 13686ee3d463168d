namespace Duneshift.Engine.Hosting;

/// <summary>The window's drawing area, in pixels.</summary>
public static class Screen
{
    private static Action<int, int, byte[]>? m_Photographers;

    static Screen() => HostReset.Register(() => (Width, Height, SafeLeft, ShowsLeftRoom, m_Photographers) = (1280, 720, 0, false, null));

    public static int Width { get; set; } = 1280;

    public static int Height { get; set; } = 720;

    /// <summary>
    /// Pixels per inch for gestures. It depends on how large the window looks, not on the density of its display: a quarter of its
    /// width counts as an inch, for fingers and for the mouse.
    /// </summary>
    public static float DotsPerInch => Width / 4f;

    /// <summary>Pixels at the left edge that a camera cut-out covers.</summary>
    public static int SafeLeft { get; set; }

    /// <summary>Whether the window still shows a room that was left, because the next one isn't ready to be drawn.</summary>
    public static bool ShowsLeftRoom { get; internal set; }

    /// <summary>
    /// Requests the next picture of the window, with its width and height: red, green, blue and alpha, top row first.
    /// </summary>
    public static void Photograph(Action<int, int, byte[]> taken) => m_Photographers += taken;

    internal static bool HasPhotographers => m_Photographers != null;

    internal static void ShowPhotographers(byte[] picture)
    {
        var photographers = m_Photographers;
        m_Photographers = null;
        photographers?.Invoke(Width, Height, picture);
    }
}
