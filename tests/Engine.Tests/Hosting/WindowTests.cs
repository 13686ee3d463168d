using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;
using SDL;
using static SDL.SDL3;

namespace Duneshift.Engine.Tests.Hosting;

/// <summary>Reports of window systems and drivers, and how the game interprets them.</summary>
public sealed unsafe class WindowTests
{
    [Theory]
    [InlineData("4.5 (Core Profile) Mesa 22.3.6", true)]
    [InlineData("3.3.0 NVIDIA 535.183.01", true)]
    [InlineData("2.1 Mesa 22.3.6", false)]
    [InlineData("1.1.0", false)]
    [InlineData("", false)]
    public void Old_drivers_count_as_none(string version, bool isEnough) => Assert.Equal(isEnough, GameWindow.IsEnough(version));

    [Fact]
    public void A_click_that_is_reported_twice_counts_once()
    {
        var echoes = new ClickEchoes();
        var heard = new List<string>();
        // Presses and releases with their times in milliseconds: a very short click and its echo, a double click, another button.
        foreach (var (word, time) in new[] { ("down", 100), ("up", 100), ("down", 103), ("up", 103), ("down", 250), ("up", 320), ("down", 390), ("up", 460) })
            if (!echoes.IsEcho(word == "down", 1, TimeSpan.FromMilliseconds(time))) heard.Add($"{word} {time}");
        if (!echoes.IsEcho(true, 3, TimeSpan.FromMilliseconds(400))) heard.Add("other");
        Assert.Equal(["down 100", "up 100", "down 250", "up 320", "down 390", "up 460", "other"], heard);
    }

    /// <summary>The window system reports each as a mouse, too.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_tap_with_a_finger_or_a_pen_presses_once(bool isPen)
    {
        var host = new GameHost();
        using var window = new GameWindow(new WindowOptions("Trial") { IsOffScreen = true });
        var input = new WindowInput(window);
        var click = new SDL_Event
        {
            button = new SDL_MouseButtonEvent
            {
                type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, which = isPen ? SDL_PEN_MOUSEID : SDL_TOUCH_MOUSEID, button = 1, down = true,
            },
        };
        var touch = new SDL_Event
        {
            tfinger = new SDL_TouchFingerEvent
            {
                type = SDL_EventType.SDL_EVENT_FINGER_DOWN, touchID = isPen ? SDL_PEN_TOUCHID : (SDL_TouchID)1, fingerID = (SDL_FingerID)1,
            },
        };
        SDL_PushEvent(&click);
        SDL_PushEvent(&touch);
        input.Pump();
        host.Step();
        Assert.Equal(1, Input.Events.ToArray().Count(what => what.Kind == InputKind.PointerDown));
    }

    /// <summary>Some desktops change their workspace with three fingers, and take the touches back when they notice.</summary>
    [Theory]
    [InlineData(SDL_EventType.SDL_EVENT_FINGER_UP, 1)]
    [InlineData(SDL_EventType.SDL_EVENT_FINGER_CANCELED, 0)]
    public void A_touch_that_the_desktop_takes_back_presses_nothing(SDL_EventType end, int presses)
    {
        var host = new GameHost();
        using var window = new GameWindow(new WindowOptions("Trial") { IsOffScreen = true });
        var input = new WindowInput(window);
        var canvas = new Canvas();
        Scene.Current.Add(canvas.Object);
        var pressed = 0;
        canvas.Add(new Button { Anchor = Anchor.Fill, OnClick = () => pressed++ });
        host.Step(30);
        foreach (var type in (SDL_EventType[])[SDL_EventType.SDL_EVENT_FINGER_DOWN, end])
        {
            var touch = new SDL_Event
            {
                tfinger = new SDL_TouchFingerEvent { type = type, touchID = (SDL_TouchID)1, fingerID = (SDL_FingerID)1, x = 0.5f, y = 0.5f },
            };
            SDL_PushEvent(&touch);
            input.Pump();
            host.Step();
        }

        Assert.Equal(presses, pressed);
    }
}
