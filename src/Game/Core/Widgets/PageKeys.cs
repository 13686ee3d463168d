using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Core.Widgets;

/// <summary>The keys that turn pages everywhere: Q and E, and the shoulders of a gamepad.</summary>
public static class PageKeys
{
    private static int Turn =>
        Input.WasPressed(Key.Q) || Input.WasPressed(Key.PadLeftShoulder) ? -1
        : Input.WasPressed(Key.E) || Input.WasPressed(Key.PadRightShoulder) ? 1
        : 0;

    /// <summary>
    /// Where they lead in this frame: -1 to the page before, 1 to the next one, else 0. Pages whose tabs are covered by a window
    /// don't turn beneath it.
    /// </summary>
    public static int TurnOf(IEnumerable<Element> tabs) =>
        Turn is not 0 and var way && !Focus.IsTyping && tabs.Any(Focus.IsInFront) ? way : 0;
}
