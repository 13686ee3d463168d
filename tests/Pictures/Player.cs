using Duneshift.Desktop;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;

namespace Duneshift.Pictures;

/// <summary>Plays the game for a picture: lets time pass, presses keys and clicks.</summary>
public sealed class Player(DuneshiftGame game)
{
    private readonly List<byte[]> m_Views = [];
    private string m_Step = "start";

    /// <summary>Names what comes next, so that a failure says how far the script came.</summary>
    public void Step(string name) => m_Step = name;

    public void Wait(float seconds) => game.Step((int)MathF.Ceiling(seconds / Clock.FrameLength));

    public void WaitUntil(Func<bool> condition, float mostSeconds = 30)
    {
        if (!game.StepUntil(condition, (int)(mostSeconds / Clock.FrameLength)))
            throw new TimeoutException($"'{m_Step}' did not come about within {mostSeconds} s.");
    }

    public void Press(Key key)
    {
        Input.Send(new InputEvent(InputKind.KeyDown, key));
        game.Step(2);
        Input.Send(new InputEvent(InputKind.KeyUp, key));
        game.Step(2);
    }

    public void Hold(Key key, float seconds)
    {
        Input.Send(new InputEvent(InputKind.KeyDown, key));
        Wait(seconds);
        Input.Send(new InputEvent(InputKind.KeyUp, key));
        game.Step(2);
    }

    /// <summary>Keeps a key down until something has come about.</summary>
    public void HoldUntil(Key key, Func<bool> condition, float mostSeconds = 30)
    {
        Input.Send(new InputEvent(InputKind.KeyDown, key));
        WaitUntil(condition, mostSeconds);
        Input.Send(new InputEvent(InputKind.KeyUp, key));
    }

    /// <summary>Keeps what is seen now: four views make one picture, at half their size.</summary>
    public void KeepView() => m_Views.Add(game.Photograph());

    /// <summary>The finished picture.</summary>
    public byte[] Photograph() => m_Views.Count == 0 ? game.Photograph() : Contact();

    /// <summary>Clicks at a place in the window, in pixels from the top left.</summary>
    public void Click(float x, float y)
    {
        var place = new Vector2(x, y);
        Input.Send(new InputEvent(InputKind.PointerMove, Position: place));
        Input.Send(new InputEvent(InputKind.PointerDown, Position: place));
        game.Step(2);
        Input.Send(new InputEvent(InputKind.PointerUp, Position: place));
        game.Step(2);
    }

    public void Type(string text)
    {
        Input.Send(new InputEvent(InputKind.Text, Text: text));
        game.Step();
    }

    private byte[] Contact()
    {
        var (width, height) = (Screen.Width, Screen.Height);
        var sheet = new byte[width * height * 4];
        for (var view = 0; view < Math.Min(4, m_Views.Count); view++)
        {
            var (left, top) = (view % 2 * (width / 2), view / 2 * (height / 2));
            for (var y = 0; y < height / 2; y++)
            for (var x = 0; x < width / 2 * 4; x++)
            {
                var from = (y * 2 * width + x / 4 * 2) * 4 + x % 4;
                var sum = m_Views[view][from] + m_Views[view][from + 4] + m_Views[view][from + width * 4] + m_Views[view][from + width * 4 + 4];
                sheet[((top + y) * width + left) * 4 + x] = (byte)(sum / 4);
            }
        }

        return sheet;
    }
}
