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
    /// The page to turn to in this frame: -1 for the previous, 1 for the next, 0 for none. Tabs that are covered by a window
    /// don't turn.
    /// </summary>
    public static int TurnOf(IEnumerable<Element> tabs) =>
        Turn is not 0 and var way && !Focus.IsTyping && tabs.Any(Focus.IsInFront) ? way : 0;
}
