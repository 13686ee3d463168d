/*
 * Turns key names into drawings of gamepad buttons and paints them. A sign joins a dim shape with
 * a lit part that picks out the button meant, and the private constructor limits the signs to the
 * shared instances declared here. Of and OnRoad choose among these: OnRoad settles the keys that
 * differ during a race and hands the rest to Of, so a key added to Of works there too. When both
 * have no sign for a key, the result is null and Keycap draws nothing while a gamepad is in use.
 */
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Core.Widgets;

/// <summary>
/// A drawn button of a gamepad. It shows the button's place, since every make has its own letters and colors for them.
/// </summary>
public sealed class PadSign
{
    /// <summary>
    /// Four circles of radius 3.7, each with its center 6.7 from the middle at 12,12.
    /// </summary>
    private const string FourButtons =
        "M12,1.6a3.7,3.7,0,1,0,0,7.4a3.7,3.7,0,1,0,0-7.4zM12,15a3.7,3.7,0,1,0,0,7.4a3.7,3.7,0,1,0,0-7.4z" +
        "M5.3,8.3a3.7,3.7,0,1,0,0,7.4a3.7,3.7,0,1,0,0-7.4zM18.7,8.3a3.7,3.7,0,1,0,0,7.4a3.7,3.7,0,1,0,0-7.4z";

    private const string Cross = "M8.4,2h7.2v6.4H22v7.2H15.6V22H8.4V15.6H2V8.4H8.4z";
    private const string StickShape = "M12,5a7,7,0,1,0,0,14a7,7,0,1,0,0-14z";

    /// <summary>
    /// The lit circle shares its center, 12,18.7, with the dim one but has a radius of 4.3, so it
    /// covers that one whole. If a circle in FourButtons moves, its lit twin must move too.
    /// </summary>
    public static readonly PadSign Bottom = new(FourButtons, "M12,14.4a4.3,4.3,0,1,0,0,8.6a4.3,4.3,0,1,0,0-8.6z");
    public static readonly PadSign Right = new(FourButtons, "M18.7,7.7a4.3,4.3,0,1,0,0,8.6a4.3,4.3,0,1,0,0-8.6z");
    public static readonly PadSign Left = new(FourButtons, "M5.3,7.7a4.3,4.3,0,1,0,0,8.6a4.3,4.3,0,1,0,0-8.6z");
    public static readonly PadSign Top = new(FourButtons, "M12,1a4.3,4.3,0,1,0,0,8.6a4.3,4.3,0,1,0,0-8.6z");
    /// <summary>
    /// The lit arm runs to a point at the middle, 12,12, within the outline of the cross.
    /// </summary>
    public static readonly PadSign CrossLeft = new(Cross, "M2,8.4H8.4L12,12L8.4,15.6H2z");
    public static readonly PadSign CrossRight = new(Cross, "M22,8.4H15.6L12,12L15.6,15.6H22z");
    public static readonly PadSign StickLeft = new(StickShape, "M0.4,12L4.4,8.4V15.6z|M10.6,9V15H14");
    public static readonly PadSign StickRight = new(StickShape, "M23.6,12L19.6,8.4V15.6z|M10.6,9V15H14");
    public static readonly PadSign LeftShoulder = new("M2,18V14A8,8,0,0,1,10,6H20A2,2,0,0,1,22,8V18z", "|M10.4,8.8V15.2H14.4");
    public static readonly PadSign RightShoulder = new("M22,18V14A8,8,0,0,0,14,6H4A2,2,0,0,0,2,8V18z", "|M10,15.2V8.8H12.4a1.9,1.9,0,0,1,0,3.8H10M12.4,12.6L14.2,15.2");
    public static readonly PadSign LeftTrigger = new("M5,22V10A8,8,0,0,1,13,2H17A2,2,0,0,1,19,4V22z", "|M10.4,8.6V16.6H14.6");
    public static readonly PadSign RightTrigger = new("M19,22V10A8,8,0,0,0,11,2H7A2,2,0,0,0,5,4V22z", "|M10,16.6V8.6H12.4a2.3,2.3,0,0,1,0,4.6H10M12.4,13.2L14.6,16.6");
    public static readonly PadSign Start = new("M12,1.6a10.4,10.4,0,1,0,0,20.8a10.4,10.4,0,1,0,0-20.8z", "|M7.4,8h9.2M7.4,12h9.2M7.4,16h9.2");

    private readonly Icon m_Shape;
    private readonly Icon m_Lit;

    private PadSign(string shape, string lit) => (m_Shape, m_Lit) = (new Icon(shape), new Icon(lit));

    /// <summary>The button that does what a key does, or null if a gamepad has none for it.</summary>
    public static PadSign? Of(string key) => key switch
    {
        "Enter" or "N" => Bottom,
        "Esc" => Right,
        "H" => Left,
        "Y" or "C" => Top,
        "Q" or "Z" => LeftShoulder,
        "E" or "A" => RightShoulder,
        "\u2190" => CrossLeft,
        "\u2192" => CrossRight,
        "\u2191" => RightTrigger,
        "\u2193" => LeftTrigger,
        _ => null,
    };

    /// <summary>The same for a key that is pressed on the road, where the stick steers.</summary>
    public static PadSign? OnRoad(string key) => key switch
    {
        "\u2190" => StickLeft,
        "\u2192" => StickRight,
        "Esc" => Start,
        _ => Of(key),
    };

    /// <summary>
    /// The size is the diameter of the dark disc. With 44 from Keycap, the disc has a radius of 22
    /// and the icons measure about 34.
    /// </summary>
    public void Draw(Painter painter, Vector2 center, float size)
    {
        painter.Circle(center, size / 2, Palette.Ink.WithAlpha(0.72f));
        painter.Icon(m_Shape, center, size * 0.78f, Palette.Chalk.WithAlpha(0.35f));
        // Comes last, since the dim shape would otherwise tint it.
        painter.Icon(m_Lit, center, size * 0.78f, Palette.Chalk);
    }
}
