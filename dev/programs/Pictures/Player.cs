using Duneshift.Desktop;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;

namespace Duneshift.Pictures;

/// <summary>Plays the game for a picture: lets time pass, presses keys and clicks.</summary>
public sealed class Player(DuneshiftGame game)
{
    private readonly List<(byte[] Pixels, int Height)> m_Views = [];
    private string m_Step = "start";

    /// <summary>Names the next step, for error messages.</summary>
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

    /// <summary>Holds a key until a condition is true.</summary>
    public void HoldUntil(Key key, Func<bool> condition, float mostSeconds = 30)
    {
        Input.Send(new InputEvent(InputKind.KeyDown, key));
        WaitUntil(condition, mostSeconds);
        Input.Send(new InputEvent(InputKind.KeyUp, key));
    }

    /// <summary>Adds the present view to a picture with several views.</summary>
    public void KeepView()
    {
        // Draw twice, since wet and smooth surfaces reflect the previous frame.
        game.Photograph();
        m_Views.Add((game.Photograph(), Screen.Height));
    }

    /// <summary>Draws a number of frames, for things that take several frames to draw.</summary>
    public void Draw(int pictures)
    {
        for (var i = 0; i < pictures; i++)
        {
            game.Step(2);
            game.Photograph();
        }
    }

    /// <summary>Adds the present view after the room has been still for a while, when it is drawn at the best quality.</summary>
    public void KeepRestingView()
    {
        const int picturesToRest = 26;
        for (var i = 0; i < picturesToRest; i++) game.Photograph();
        KeepView();
    }

    /// <summary>The finished picture as a file, with all added views, or the present one if there are none.</summary>
    public byte[] Develop(int columns)
    {
        if (m_Views.Count == 0) KeepView();
        return Sheet.Write(m_Views, columns, Screen.Width);
    }

    /// <summary>Makes the window lower than it was at first.</summary>
    public void Resize(int height)
    {
        game.Resize(Screen.Width, height);
        // The interface checks for a new size once a second.
        Wait(1.1f);
    }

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

    public void Type(string text) => game.Type(text);
}
