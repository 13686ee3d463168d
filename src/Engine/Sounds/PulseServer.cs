/*
 * Detects a running PulseAudio server that names no default output, by querying it over a
 * short-lived connection. LacksOutput rules out other systems and a missing library; Ask then
 * connects, sends one query and turns the library's event loop by hand on the calling thread.
 * TakeAnswer runs inside those turns and writes the result through a pointer to a local of Ask, so
 * the caller blocks until the server answers or the connection fails.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Duneshift.Engine.Sounds;

/// <summary>Asks PulseAudio, the sound server of many Linux systems, for its outputs.</summary>
internal static unsafe partial class PulseServer
{
    private const string Library = "libpulse.so.0";

    private enum ContextState
    {
        /// <summary>
        /// Lower values are stages of connecting, higher ones mean failure or termination, so
        /// waiting while below Ready also ends when the connection fails.
        /// </summary>
        Ready = 4,
    }

    private enum OperationState
    {
        Running = 0,
    }

    /// <summary>Whether the server runs but has no output at all. SDL crashes when it connects to such a server.</summary>
    public static bool LacksOutput()
    {
        if (!OperatingSystem.IsLinux()) return false;
        // The library is loaded at the first native call, so its absence only shows up inside Ask.
        try
        {
            return Ask();
        }
        catch (DllNotFoundException)
        {
            // SDL can't connect to it either.
            return false;
        }
    }

    private static bool Ask()
    {
        // Stays false if connecting or asking fails: only a real answer can turn it true.
        var lacksOutput = false;
        var loop = CreateLoop();
        var context = CreateContext(GetFunctions(loop), "Duneshift");
        if (Connect(context, 0, 0, 0) >= 0)
        {
            // The 1 lets each turn block until something happens, so this doesn't spin; a negative
            // result means the loop itself has ended.
            while (GetContextState(context) < ContextState.Ready && RunLoop(loop, 1, 0) >= 0) { }
            if (GetContextState(context) == ContextState.Ready)
            {
                // The pointer to the local stays valid because the callback only runs within
                // RunLoop, before this method returns.
                var question = AskAboutServer(context, &TakeAnswer, &lacksOutput);
                while (GetOperationState(question) == OperationState.Running && RunLoop(loop, 1, 0) >= 0) { }
                FreeOperation(question);
            }

            Disconnect(context);
        }

        // The context works through the loop's functions, so it must go before the loop.
        FreeContext(context);
        FreeLoop(loop);
        return lacksOutput;
    }

    /// <summary>
    /// A failed query arrives as a null answer and counts as false.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void TakeAnswer(nint context, Answer* answer, bool* lacksOutput) => *lacksOutput = answer != null && answer->DefaultOutput == 0;

    [LibraryImport(Library, EntryPoint = "pa_mainloop_new")]
    private static partial nint CreateLoop();

    [LibraryImport(Library, EntryPoint = "pa_mainloop_get_api")]
    private static partial nint GetFunctions(nint loop);

    [LibraryImport(Library, EntryPoint = "pa_mainloop_iterate")]
    private static partial int RunLoop(nint loop, int waits, nint result);

    [LibraryImport(Library, EntryPoint = "pa_mainloop_free")]
    private static partial void FreeLoop(nint loop);

    [LibraryImport(Library, EntryPoint = "pa_context_new", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint CreateContext(nint functions, string name);

    [LibraryImport(Library, EntryPoint = "pa_context_connect")]
    private static partial int Connect(nint context, nint server, int flags, nint spawning);

    [LibraryImport(Library, EntryPoint = "pa_context_get_state")]
    private static partial ContextState GetContextState(nint context);

    [LibraryImport(Library, EntryPoint = "pa_context_get_server_info")]
    private static partial nint AskAboutServer(nint context, delegate* unmanaged[Cdecl]<nint, Answer*, bool*, void> take, bool* lacksOutput);

    [LibraryImport(Library, EntryPoint = "pa_context_disconnect")]
    private static partial void Disconnect(nint context);

    [LibraryImport(Library, EntryPoint = "pa_context_unref")]
    private static partial void FreeContext(nint context);

    [LibraryImport(Library, EntryPoint = "pa_operation_get_state")]
    private static partial OperationState GetOperationState(nint operation);

    [LibraryImport(Library, EntryPoint = "pa_operation_unref")]
    private static partial void FreeOperation(nint operation);

    /// <summary>The start of what the library tells about the server.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private readonly struct Answer
    {
        /// <summary>
        /// Order and types must match the native struct, since these fields only put DefaultOutput
        /// at its offset. With 8-byte pointers: 32 bytes, then 8, then the channel byte at 40,
        /// padded to 48.
        /// </summary>
        private readonly nint m_User, m_Host, m_Version, m_Name;
        private readonly int m_Format, m_Rate;
        private readonly byte m_Channels;
        public readonly nint DefaultOutput;
    }
}
