using System.Collections.Concurrent;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// Frees the graphics memory of meshes and textures that are no longer used. Finalizers run on their own thread, but only the
/// drawing thread may call OpenGL.
/// </summary>
internal static class Leftovers
{
    private static readonly ConcurrentQueue<(GL Gl, Action Free)> m_Waiting = [];

    public static void Add(GL gl, Action free) => m_Waiting.Enqueue((gl, free));

    public static void Free(GL gl)
    {
        while (m_Waiting.TryDequeue(out var leftover))
            // Everything of a closed window is already freed.
            if (leftover.Gl == gl) leftover.Free();
    }
}
