using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Duneshift.Engine.Hosting;

/// <summary>The X server, which shows the window on many Linux desktops.</summary>
internal static unsafe partial class XServer
{
    private static Action? m_Lost;

    /// <summary>
    /// Calls the action when the server ends before the game, as it may at the end of the desktop session. Right afterwards, its
    /// library ends the program.
    /// </summary>
    public static void WhenLost(Action action)
    {
        if (SDL_GetCurrentVideoDriver() != "x11") return;
        m_Lost = action;
        _ = SetHandler(&Lose);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Lose(nint display)
    {
        // Only once, even if the action itself needs the server.
        Interlocked.Exchange(ref m_Lost, null)?.Invoke();
        return 0;
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XSetIOErrorHandler")]
    private static partial nint SetHandler(delegate* unmanaged[Cdecl]<nint, int> handler);
}
