using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using SDL;
using static SDL.SDL3;

namespace Duneshift.Engine.Tests.Hosting;

public sealed unsafe class GamepadTests : IDisposable
{
    private readonly GameHost m_Host = new(seed: 1);
    private readonly Gamepads m_Gamepads = new();

    public GamepadTests()
    {
        SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1");
        Assert.True(SDL_Init(SDL_InitFlags.SDL_INIT_GAMEPAD), SDL_GetError());
    }

    public void Dispose() => SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);

    [Fact]
    public void Of_two_gamepads_the_one_steers_whose_button_was_pressed_last()
    {
        var (mine, other) = (Connect(), Connect());
        Press(mine);
        Push(mine, 1);
        Push(other, -0.5f);
        Assert.Equal(1, Input.Axis(PadAxis.LeftX));

        Press(other);
        Assert.Equal(0, Input.Axis(PadAxis.LeftX));
        Push(other, -1);
        Push(mine, 0.5f);
        Assert.Equal(-1, Input.Axis(PadAxis.LeftX));

        SDL_DetachVirtualJoystick(other);
        Listen();
        Assert.False(Input.HasGamepad);
        Assert.Equal(0, Input.Axis(PadAxis.LeftX));
        Press(mine);
        Assert.True(Input.HasGamepad);
        SDL_DetachVirtualJoystick(mine);
    }

    /// <summary>Some drivers show one gamepad as two, which report the same.</summary>
    [Fact]
    public void A_gamepad_that_appears_twice_presses_once_and_keeps_steering()
    {
        SDL_JoystickID[] twins = [Connect(), Connect()];
        foreach (var pad in twins) SDL_SetJoystickVirtualAxis(SDL_GetJoystickFromID(pad), 0, short.MaxValue);
        Listen();
        for (var i = 0; i < 3; i++)
        {
            foreach (var pad in twins) SDL_SetJoystickVirtualButton(SDL_GetJoystickFromID(pad), 0, true);
            Listen();
            Assert.Equal(1, Input.Events.ToArray().Count(what => what.Kind == InputKind.KeyDown && what.Key == Key.PadSouth));
            Assert.Equal(1, Input.Axis(PadAxis.LeftX));
            foreach (var pad in twins) SDL_SetJoystickVirtualButton(SDL_GetJoystickFromID(pad), 0, false);
            Listen();
        }

        foreach (var pad in twins) SDL_DetachVirtualJoystick(pad);
    }

    [Fact]
    public void A_worn_stick_that_doesnt_quite_return_is_still()
    {
        var worn = Connect();
        Press(worn);
        // A light push steers, although the car ignores less than a tenth.
        Push(worn, 0.15f);
        Assert.InRange(Input.Axis(PadAxis.LeftX), 0.14f, 0.15f);
        Push(worn, -0.11f);
        Assert.Equal(0, Input.Axis(PadAxis.LeftX));
        SDL_DetachVirtualJoystick(worn);
    }

    private SDL_JoystickID Connect()
    {
        var pad = new SDL_VirtualJoystickDesc
        {
            version = (uint)sizeof(SDL_VirtualJoystickDesc), type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD, naxes = 6, nbuttons = 15,
        };
        var id = SDL_AttachVirtualJoystick(&pad);
        Listen();
        return id;
    }

    private void Press(SDL_JoystickID pad)
    {
        foreach (var isDown in (bool[])[true, false])
        {
            SDL_SetJoystickVirtualButton(SDL_GetJoystickFromID(pad), 0, isDown);
            Listen();
        }
    }

    private void Push(SDL_JoystickID pad, float stick)
    {
        SDL_SetJoystickVirtualAxis(SDL_GetJoystickFromID(pad), 0, (short)(stick * short.MaxValue));
        Listen();
    }

    private void Listen()
    {
        SDL_UpdateJoysticks();
        SDL_Event what;
        while (SDL_PollEvent(&what)) m_Gamepads.Take(what);
        m_Host.Step();
    }
}
