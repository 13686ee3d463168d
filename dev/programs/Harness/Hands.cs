using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;

namespace Duneshift.Harness;

/// <summary>
/// Simulates pointer and keys for a game without a window. The game handles each input before the next one follows.
/// </summary>
public static class Hands
{
    private const int Frames = 2;

    public static void Press(this GameHost host, Key key)
    {
        host.Hold(key, true);
        host.Hold(key, false);
    }

    public static void Hold(this GameHost host, Key key, bool isDown)
    {
        Input.Send(new InputEvent(isDown ? InputKind.KeyDown : InputKind.KeyUp, key));
        host.Step(Frames);
    }

    /// <summary>Types like somebody at a window, which passes on what a key writes only if the game listened to text before.</summary>
    public static void Type(this GameHost host, string text)
    {
        foreach (var letter in text)
        {
            var isHeard = Focus.AwaitsText;
            var key = KeyOf(letter);
            if (key != Key.None) Input.Send(new InputEvent(InputKind.KeyDown, key));
            if (isHeard) Input.Send(new InputEvent(InputKind.Text, Text: letter.ToString()));
            if (key != Key.None) Input.Send(new InputEvent(InputKind.KeyUp, key));
            host.Step(Frames);
        }
    }

    public static void Point(this GameHost host, InputKind kind, Vector2 place)
    {
        Input.Send(new InputEvent(kind, Position: place));
        host.Step(Frames);
    }

    /// <summary>Clicks at the element's place on the screen, so an element that covers it would get the click.</summary>
    public static void Click(this GameHost host, Element element)
    {
        var place = MiddleOf(element);
        host.Point(InputKind.PointerDown, place);
        host.Point(InputKind.PointerUp, place);
    }

    public static Vector2 MiddleOf(Element element) => element.ToScreen(element.Extent * (new Vector2(0.5f) - element.Pivot));

    private static Key KeyOf(char letter) => char.ToUpperInvariant(letter) switch
    {
        >= 'A' and <= 'Z' and var upper => Key.A + (upper - 'A'),
        >= '0' and <= '9' and var digit => Key.Digit0 + (digit - '0'),
        ' ' => Key.Space,
        _ => Key.None,
    };
}
