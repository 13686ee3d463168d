using System.Runtime.InteropServices;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Controls;

/// <summary>
/// The player's input in the current frame. The window sends the events; tests and picture scripts send the same ones.
/// </summary>
public static class Input
{
    private static readonly List<InputEvent> m_Coming = [];
    private static readonly List<InputEvent> m_Events = [];
    private static readonly HashSet<Key> m_Down = [];
    private static readonly List<Pointer> m_Pointers = [];
    private static readonly float[] m_Axes = new float[Enum.GetValues<PadAxis>().Length];
    private static PadDirections m_Directions = new();
    private static DeviceInHand m_Device = new();
    private static PointerInHand m_Pointer = new();

    static Input() => HostReset.Register(() =>
    {
        m_Coming.Clear();
        m_Events.Clear();
        m_Down.Clear();
        m_Pointers.Clear();
        Array.Clear(m_Axes);
        m_Directions = new PadDirections();
        m_Device = new DeviceInHand();
        m_Pointer = new PointerInHand();
        LastUse = 0;
        Tilt = null;
        HasGamepad = false;
        HasFocus = true;
        Rumble = null;
    });

    /// <summary>The events since the last frame, in order. A click within one frame appears as press and release.</summary>
    public static ReadOnlySpan<InputEvent> Events => CollectionsMarshal.AsSpan(m_Events);

    /// <summary>When the player last did anything, in seconds of real time.</summary>
    internal static double LastUse { get; private set; }

    /// <summary>The mouse and all fingers on the screen. A lifted finger stays in the list for one more frame.</summary>
    public static IReadOnlyList<Pointer> Pointers => m_Pointers;

    public static bool HasGamepad
    {
        get;
        set
        {
            field = value;
            if (!value) m_Device = new DeviceInHand();
        }
    }

    /// <summary>False while another window gets the keys.</summary>
    public static bool HasFocus { get; set; } = true;

    /// <summary>Whether the player last used a gamepad, and not keys or a pointer.</summary>
    public static bool IsByGamepad => m_Device.IsGamepad;

    /// <summary>Whether the player last used the mouse or a finger, and not keys or a gamepad.</summary>
    public static bool IsByPointer => m_Pointer.IsUsed;

    /// <summary>
    /// The pull of gravity in g from the gamepad's motion sensor, or null without one. Its x is positive if the right side is lower.
    /// </summary>
    public static Vector3? Tilt { get; set; }

    /// <summary>Vibrates the gamepad. Takes the strengths of the heavy and the light motor, 0 to 1, and the seconds.</summary>
    public static Action<float, float, float>? Rumble { get; set; }

    public static bool IsDown(Key key) => m_Down.Contains(key);

    public static bool WasPressed(Key key) => Happened(InputKind.KeyDown, key);

    public static bool WasReleased(Key key) => Happened(InputKind.KeyUp, key);

    /// <summary>
    /// Whether the key was held at any time in this frame. If pictures take long, a whole shortcut can fit into one frame.
    /// </summary>
    public static bool WasHeld(Key key) => IsDown(key) || WasReleased(key);

    public static float Axis(PadAxis axis) => m_Axes[(int)axis];

    public static void SetAxis(PadAxis axis, float value) => m_Axes[(int)axis] = value;

    /// <summary>Adds an event for the next frame.</summary>
    public static void Send(in InputEvent what) => m_Coming.Add(what);

    /// <summary>
    /// Drops presses that were made before the player saw the scene that would get them. Keys that are still held count as held.
    /// </summary>
    internal static void DropPresses()
    {
        foreach (var what in m_Coming)
        {
            if (what.Kind == InputKind.KeyDown) m_Down.Add(what.Key);
            else if (what.Kind == InputKind.KeyUp) m_Down.Remove(what.Key);
        }

        // Who taps a key and then holds it has released it before.
        m_Coming.RemoveAll(static what => what.Kind == InputKind.KeyUp
            ? m_Down.Contains(what.Key)
            : what.Kind is not (InputKind.PointerUp or InputKind.PointerMove));
    }

    internal static void BeginFrame()
    {
        m_Pointers.RemoveAll(static pointer => pointer is { Id: > 0, IsDown: false });
        m_Events.Clear();
        m_Events.AddRange(m_Coming);
        m_Coming.Clear();
        m_Directions.ReadStick(new Vector2(Axis(PadAxis.LeftX), Axis(PadAxis.LeftY)), m_Events);
        foreach (var what in m_Events)
        {
            switch (what.Kind)
            {
                case InputKind.KeyDown: m_Down.Add(what.Key); break;
                case InputKind.KeyUp: m_Down.Remove(what.Key); break;
                case InputKind.PointerDown when what.Button == 0: Place(new Pointer(what.Pointer, what.Position, true)); break;
                case InputKind.PointerUp when what.Button == 0: Place(new Pointer(what.Pointer, what.Position, false)); break;
                case InputKind.PointerMove:
                    var held = m_Pointers.Exists(pointer => pointer.Id == what.Pointer && pointer.IsDown);
                    Place(new Pointer(what.Pointer, what.Position, held));
                    break;
            }
        }

        m_Directions.Repeat(m_Down, m_Events);
        if (m_Events.Count > 0) LastUse = Clock.Real;
        m_Device.Watch(m_Events, m_Down, m_Axes);
        m_Pointer.Watch(m_Pointers, isOtherUsed: m_Down.Count > 0 || m_Device.IsPadUsed);
    }

    private static bool Happened(InputKind kind, Key key)
    {
        foreach (var what in m_Events)
            if (what.Kind == kind && what.Key == key) return true;
        return false;
    }

    private static void Place(Pointer pointer)
    {
        var known = m_Pointers.FindIndex(other => other.Id == pointer.Id);
        if (known < 0) m_Pointers.Add(pointer);
        else m_Pointers[known] = pointer;
    }
}
