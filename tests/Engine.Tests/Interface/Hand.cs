using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;

namespace Duneshift.Engine.Tests.Interface;

/// <summary>Simulates a player's pointer and keys.</summary>
internal sealed class Hand(GameHost host, int pointer = 0)
{
    public void Press(Element element, Vector2 from = default) => Send(InputKind.PointerDown, element.ToScreen(from));

    public void Release(Element element, Vector2 at = default) => Send(InputKind.PointerUp, element.ToScreen(at));

    public void Click(Element element)
    {
        Press(element);
        Release(element);
    }

    public void Drag(Element element, Vector2 from, Vector2 to, int frames = 5)
    {
        Press(element, from);
        var start = element.ToScreen(from);
        var end = element.ToScreen(to);
        for (var i = 1; i <= frames; i++) Send(InputKind.PointerMove, Vector2.Lerp(start, end, i / (float)frames));
        Send(InputKind.PointerUp, end);
    }

    public void Type(Key key)
    {
        Input.Send(new InputEvent(InputKind.KeyDown, key));
        Input.Send(new InputEvent(InputKind.KeyUp, key));
        host.Step();
    }

    public void Enter(string text)
    {
        Input.Send(new InputEvent(InputKind.Text, Text: text));
        host.Step();
    }

    private void Send(InputKind kind, Vector2 position)
    {
        Input.Send(new InputEvent(kind, Pointer: pointer, Position: position));
        host.Step();
    }
}
