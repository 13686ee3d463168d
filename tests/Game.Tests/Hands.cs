using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;

namespace Duneshift.Game.Tests;

/// <summary>What players do to a game that has no window. The game takes it in before the next thing happens.</summary>
internal static class Hands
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

    public static void Point(this GameHost host, InputKind kind, Vector2 place)
    {
        Input.Send(new InputEvent(kind, Position: place));
        host.Step(Frames);
    }
}
