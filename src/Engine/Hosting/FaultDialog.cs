using SDL;
using static SDL.SDL3;

namespace Duneshift.Engine.Hosting;

/// <summary>Shows a fault in a dialog of the desktop: players who start the game with a double click see no terminal.</summary>
public static unsafe class FaultDialog
{
    /// <summary>Waits until the player closes the dialog. Without a display it returns at once.</summary>
    public static void Show(string title, string reason)
    {
        // Some dialogs get as wide as their longest line, even wider than the screen. The system's reasons, in brackets, name files.
        var lines = reason.Replace(". ", ".\n", StringComparison.Ordinal).Replace(" (", "\n(", StringComparison.Ordinal);
        GameHost.WaitForPlayer(() => SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, lines, null));
    }
}
