using System.Runtime.InteropServices;

namespace Duneshift.Engine.Hosting;

/// <summary>Tunes the C library's allocator on Linux, which holds on to memory that the graphics driver has freed.</summary>
internal static partial class SystemMemory
{
    /// <summary>The options M_TRIM_THRESHOLD and M_MMAP_THRESHOLD of mallopt.</summary>
    private const int LeastToGiveBack = -1, LeastOnOwnPages = -3;

    /// <summary>
    /// For each shader the driver keeps dozens of blocks of 32 KB, most of them nearly empty. On fresh pages the empty parts take
    /// no memory, but on the heap they would reuse pages that are in use already.
    /// </summary>
    public static void BeginLoading() => Set(32_000);

    /// <summary>Now the driver allocates the same blocks for every picture, so these should come from the heap, which is faster.</summary>
    public static void EndLoading() => Set(128 * 1024);

    /// <summary>
    /// Call it before each shader. If there is enough freed memory on the heap, the driver's blocks are placed there anyway. Giving
    /// its pages back first keeps their empty parts from taking memory.
    /// </summary>
    public static void BeginShader() => Ask(static () => _ = Trim(0));

    private static void Set(int leastOnOwnPages) => Ask(() =>
    {
        _ = Trim(0);
        _ = SetOption(LeastToGiveBack, int.MaxValue);
        _ = SetOption(LeastOnOwnPages, leastOnOwnPages);
    });

    private static void Ask(Action what)
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            what();
        }
        catch (EntryPointNotFoundException)
        {
            // Another C library, without these functions.
        }
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint kept);

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
