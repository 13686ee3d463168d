using Duneshift.Engine.Controls;

namespace Duneshift.Game.Core.Widgets;

/// <summary>The keys that turn pages everywhere: Q and E, and the shoulders of a gamepad.</summary>
public static class PageKeys
{
    /// <summary>Where they lead in this frame: -1 to the page before, 1 to the next one, else 0.</summary>
    public static int Turn =>
        Input.WasPressed(Key.Q) || Input.WasPressed(Key.PadLeftShoulder) ? -1
        : Input.WasPressed(Key.E) || Input.WasPressed(Key.PadRightShoulder) ? 1
        : 0;
}
