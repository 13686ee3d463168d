using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Drawing;

/// <summary>Everything that currently wants to be seen.</summary>
internal static class DrawList
{
    private static readonly List<Renderer> m_Renderers = [];
    private static readonly List<Camera> m_Cameras = [];

    static DrawList() => HostReset.Register(() =>
    {
        m_Renderers.Clear();
        m_Cameras.Clear();
    });

    public static IReadOnlyList<Renderer> Renderers => m_Renderers;

    /// <summary>In drawing order.</summary>
    public static IReadOnlyList<Camera> Cameras => m_Cameras;

    public static void Add(Renderer renderer) => m_Renderers.Add(renderer);

    public static void Remove(Renderer renderer) => m_Renderers.Remove(renderer);

    public static void Add(Camera camera)
    {
        var place = m_Cameras.FindIndex(other => other.Order > camera.Order);
        m_Cameras.Insert(place < 0 ? m_Cameras.Count : place, camera);
    }

    public static void Remove(Camera camera) => m_Cameras.Remove(camera);
}
