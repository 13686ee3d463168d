/*
 * Keeps one static list per kind of drawable thing, which the renderer side reads as spans without
 * copying. A Camera adds itself when enabled and removes itself when disabled. Cameras are sorted
 * on insertion, while the other lists append, and Room relies on that to find the newest. The
 * registered reset empties all lists in place.
 */
using System.Runtime.InteropServices;
using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Drawing;

/// <summary>Everything that is currently to be drawn.</summary>
internal static class DrawList
{
    private static readonly List<Renderer> m_Renderers = [];
    private static readonly List<Camera> m_Cameras = [];
    private static readonly List<Light> m_Lights = [];
    private static readonly List<RoomLight> m_Rooms = [];
    private static readonly List<LensFlare> m_Flares = [];
    private static readonly List<ParticleSource> m_Particles = [];

    static DrawList() => HostReset.Register(() =>
    {
        m_Renderers.Clear();
        m_Cameras.Clear();
        m_Lights.Clear();
        m_Rooms.Clear();
        m_Flares.Clear();
        m_Particles.Clear();
    });

    /// <summary>
    /// The span looks straight into the list's storage. Don't add or remove entries while using it,
    /// because a growing list moves to a new array and the span keeps showing the old one.
    /// </summary>
    public static ReadOnlySpan<Renderer> Renderers => CollectionsMarshal.AsSpan(m_Renderers);

    /// <summary>In drawing order.</summary>
    public static ReadOnlySpan<Camera> Cameras => CollectionsMarshal.AsSpan(m_Cameras);

    public static ReadOnlySpan<Light> Lights => CollectionsMarshal.AsSpan(m_Lights);

    /// <summary>The current room, or null outdoors. While one room replaces another, the newer one counts.</summary>
    public static RoomLight? Room => m_Rooms.Count > 0 ? m_Rooms[^1] : null;

    public static ReadOnlySpan<LensFlare> Flares => CollectionsMarshal.AsSpan(m_Flares);

    public static ReadOnlySpan<ParticleSource> Particles => CollectionsMarshal.AsSpan(m_Particles);

    public static void Add(Renderer renderer) => m_Renderers.Add(renderer);

    public static void Remove(Renderer renderer) => m_Renderers.Remove(renderer);

    public static void Add(Camera camera)
    {
        // Inserts before the first camera with a higher order, so equal orders keep the sequence
        // in which they were added: with orders 0, 0, 5, another 0 goes to index 2. Order is read
        // only here.
        var place = m_Cameras.FindIndex(other => other.Order > camera.Order);
        m_Cameras.Insert(place < 0 ? m_Cameras.Count : place, camera);
    }

    public static void Remove(Camera camera) => m_Cameras.Remove(camera);

    public static void Add(Light light) => m_Lights.Add(light);

    public static void Remove(Light light) => m_Lights.Remove(light);

    public static void Add(RoomLight room) => m_Rooms.Add(room);

    /// <summary>
    /// Removing an older room leaves the current one in place; removing the newest makes the one
    /// before it current again.
    /// </summary>
    public static void Remove(RoomLight room) => m_Rooms.Remove(room);

    public static void Add(LensFlare flare) => m_Flares.Add(flare);

    public static void Remove(LensFlare flare) => m_Flares.Remove(flare);

    public static void Add(ParticleSource source) => m_Particles.Add(source);

    public static void Remove(ParticleSource source) => m_Particles.Remove(source);
}
