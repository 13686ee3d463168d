using SDL;
using static SDL.SDL3;

namespace Duneshift.Engine.Hosting;

/// <summary>Shows a fault in a dialog of the desktop: players who start the game with a double click see no terminal.</summary>
public static unsafe class FaultDialog
{
    /// <summary>Waits until the player closes the dialog. Without a display it returns at once.</summary>
    public static void Show(string title, string reason) => SDL_ShowSimpleMessageBox(
        // Some dialogs get as wide as their longest line.
        SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, reason.Replace(". ", ".\n", StringComparison.Ordinal), null);
}
