using Duneshift.Engine.Time;

namespace Duneshift.Engine.Controls;

/// <summary>Finds out whether the player holds the gamepad, so that hints show the buttons of the right device.</summary>
internal sealed class DeviceInHand
{
    /// <summary>The other device only takes over after this one has rested: who touches both would see the hints flicker.</summary>
    private const float SecondsOfRest = 1;

    /// <summary>How far a stick or a trigger must be pushed, since worn ones are never quite still.</summary>
    private const float Pushed = 0.5f;

    private double m_LastUse = double.NegativeInfinity;

    public bool IsGamepad { get; private set; }

    /// <summary>Whether the gamepad is being used in this very frame.</summary>
    public bool IsPadUsed { get; private set; }

    public void Watch(List<InputEvent> events, HashSet<Key> down, ReadOnlySpan<float> axes)
    {
        var (isPadUsed, isOtherUsed) = (false, false);
        foreach (var axis in axes) isPadUsed |= MathF.Abs(axis) > Pushed;
        foreach (var key in down) Note(key);
        foreach (var what in events)
        {
            if (what.Kind == InputKind.KeyDown) Note(what.Key);
            isOtherUsed |= what.Kind is InputKind.PointerDown or InputKind.Wheel;
        }

        IsPadUsed = isPadUsed;
        var (isUsed, isLeft) = IsGamepad ? (isPadUsed, isOtherUsed) : (isOtherUsed, isPadUsed);
        if (!isUsed && (!isLeft || Clock.Real - m_LastUse < SecondsOfRest)) return;
        if (!isUsed) IsGamepad = !IsGamepad;
        m_LastUse = Clock.Real;

        void Note(Key key)
        {
            if (key >= Key.PadSouth) isPadUsed = true;
            else isOtherUsed = true;
        }
    }
}
