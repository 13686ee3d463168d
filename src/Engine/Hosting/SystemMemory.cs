using System.Runtime.InteropServices;

namespace Duneshift.Engine.Hosting;

/// <summary>
/// Memory that neither the runtime nor the graphics card looks after: Linux' C library keeps what the graphics driver has freed,
/// in case that it asks for it again.
/// </summary>
internal static partial class SystemMemory
{
    /// <summary>The library's numbers for what can be set.</summary>
    private const int LeastToGiveBack = -1, LeastOnOwnPages = -3;

    /// <summary>
    /// For each shader the driver keeps dozens of pieces of 32 KB that stay nearly empty. On pages of their own the empty part
    /// costs nothing; elsewhere they would lie on what building the shaders has written full.
    /// </summary>
    public static void BeginLoading() => Set(32_000);

    /// <summary>From now on the driver asks for the same again with each picture, and mustn't wait for the system.</summary>
    public static void EndLoading() => Set(128 * 1024);

    private static void Set(int leastOnOwnPages)
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = Trim(0);
            _ = SetOption(LeastToGiveBack, int.MaxValue);
            _ = SetOption(LeastOnOwnPages, leastOnOwnPages);
        }
        catch (EntryPointNotFoundException)
        {
            // Another C library, which does so by itself.
        }
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint kept);

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
