using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Tests.Controls;

public sealed class InputTests
{
    [Fact]
    public void What_was_pressed_before_a_scene_was_seen_presses_nothing_in_it_but_held_keys_are_held()
    {
        var host = new GameHost();
        Input.Send(new InputEvent(InputKind.KeyDown, Key.Enter));
        Input.Send(new InputEvent(InputKind.KeyUp, Key.Enter));
        foreach (var kind in (InputKind[])[InputKind.KeyDown, InputKind.KeyUp, InputKind.KeyDown]) Input.Send(new InputEvent(kind, Key.Up));
        Input.Send(new InputEvent(InputKind.PointerDown, Position: new Vector2(5, 5)));
        Input.DropPresses();
        host.Step();
        Assert.Equal((false, false), (Input.WasPressed(Key.Enter), Input.WasPressed(Key.Up)));
        Assert.Equal((false, true), (Input.IsDown(Key.Enter), Input.IsDown(Key.Up)));
        Assert.DoesNotContain(Input.Pointers, pointer => pointer.IsDown);
    }

    [Theory]
    [InlineData(0.5f, false)]
    [InlineData(0.7f, true)]
    public void A_stick_that_springs_back_past_its_middle_presses_nothing_there(float place, bool isMeant)
    {
        var host = new GameHost();
        Input.SetAxis(PadAxis.LeftX, -1);
        host.Step();
        Assert.True(Input.IsDown(Key.PadLeft));
        Input.SetAxis(PadAxis.LeftX, place);
        host.Step();
        Assert.Equal((false, isMeant), (Input.IsDown(Key.PadLeft), Input.IsDown(Key.PadRight)));
    }
}
