using System.Runtime.InteropServices;

namespace Duneshift.Engine.Hosting;

/// <summary>The memory of the native libraries, which the collector knows nothing of.</summary>
internal static class NativeHeap
{
    private static readonly unsafe delegate* unmanaged<nuint, int> m_Trim = FindTrim();

    /// <summary>Gives unused pages back to the system, where the C library can do so.</summary>
    public static unsafe void Trim()
    {
        if (m_Trim != null) m_Trim(0);
    }

    private static unsafe delegate* unmanaged<nuint, int> FindTrim()
    {
        if (!NativeLibrary.TryLoad("libc.so.6", out var library)) return null;
        return NativeLibrary.TryGetExport(library, "malloc_trim", out var address) ? (delegate* unmanaged<nuint, int>)address : null;
    }
}
