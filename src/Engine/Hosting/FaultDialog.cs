using SDL;
using static SDL.SDL3;

namespace Duneshift.Engine.Hosting;

/// <summary>Says what went wrong in a dialog of the desktop's own: who started the game with a double click sees no terminal.</summary>
public static unsafe class FaultDialog
{
    /// <summary>Waits until the player has read it. Without a display there is nobody to wait for.</summary>
    public static void Show(string title, string reason) => SDL_ShowSimpleMessageBox(
        // Some dialogs are as wide as their longest line.
        SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, reason.Replace(". ", ".\n", StringComparison.Ordinal), null);
}
