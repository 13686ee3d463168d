using System.Collections.Concurrent;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// Gives back what the graphics card holds for meshes and textures that nobody uses any more. The runtime finds them on a
/// thread of its own, but only the drawing thread may speak to the card.
/// </summary>
internal static class Leftovers
{
    private static readonly ConcurrentQueue<(GL Gl, Action Free)> m_Waiting = [];

    public static void Add(GL gl, Action free) => m_Waiting.Enqueue((gl, free));

    public static void Free(GL gl)
    {
        while (m_Waiting.TryDequeue(out var leftover))
            // What belonged to a window that has closed went with it.
            if (leftover.Gl == gl) leftover.Free();
    }
}
