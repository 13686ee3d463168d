using System.Runtime.InteropServices;

namespace Duneshift.Engine.Hosting;

/// <summary>Memory that neither the runtime nor the graphics card looks after.</summary>
internal static partial class SystemMemory
{
    /// <summary>Linux' C library keeps what the graphics driver has freed, in case that it asks for it again.</summary>
    public static void GiveBack()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = Trim(0);
        }
        catch (EntryPointNotFoundException)
        {
            // Another C library, which does so by itself.
        }
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint kept);
}
