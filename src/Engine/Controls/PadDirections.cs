using Duneshift.Engine.Time;

namespace Duneshift.Engine.Controls;

/// <summary>
/// Converts the gamepad's left stick into direction keys for menus. Repeats a held direction, as a keyboard does.
/// </summary>
internal sealed class PadDirections
{
    /// <summary>How far the stick must be pushed to press a key, and how far it must return to release it.</summary>
    private const float Pushed = 0.6f;
    private const float Released = 0.4f;

    /// <summary>How much stronger another direction must be to take over: a stick held between two would press them in turn.</summary>
    private const float Clearly = 1.5f;

    private const float SecondsToRepeat = 0.4f;
    private const float SecondsBetweenRepeats = 0.1f;

    private static readonly Key[] m_Keys = [Key.PadLeft, Key.PadRight, Key.PadUp, Key.PadDown];

    private Key m_Stick;
    private Key m_Held;
    private double m_NextRepeat;

    /// <summary>Adds key events for the stick's movement in this frame.</summary>
    public void ReadStick(Vector2 stick, List<InputEvent> events)
    {
        var key = KeyOf(stick);
        if (key == m_Stick) return;
        if (m_Stick != Key.None) events.Add(new InputEvent(InputKind.KeyUp, m_Stick));
        if (key != Key.None) events.Add(new InputEvent(InputKind.KeyDown, key));
        m_Stick = key;
    }

    public void Repeat(HashSet<Key> down, List<InputEvent> events)
    {
        var held = Key.None;
        foreach (var key in m_Keys)
            if (down.Contains(key)) held = key;
        if (held != m_Held) (m_Held, m_NextRepeat) = (held, Clock.Real + SecondsToRepeat);
        if (held == Key.None || Clock.Real < m_NextRepeat) return;
        m_NextRepeat = Clock.Real + SecondsBetweenRepeats;
        events.Add(new InputEvent(InputKind.KeyRepeat, held));
    }

    private Key KeyOf(Vector2 stick)
    {
        var favour = m_Stick switch { Key.None => 1, Key.PadLeft or Key.PadRight => Clearly, _ => 1 / Clearly };
        var isAcross = MathF.Abs(stick.X) * favour > MathF.Abs(stick.Y);
        var way = isAcross ? stick.X : stick.Y;
        var key = isAcross ? (way < 0 ? Key.PadLeft : Key.PadRight) : way < 0 ? Key.PadDown : Key.PadUp;
        // A stick that is let go may spring back past its middle.
        return MathF.Abs(way) < (key == m_Stick ? Released : Pushed) ? Key.None : key;
    }
}
