using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Scenes;

/// <summary>
/// Interpolates between frames for displays that draw more often. It records where objects were a frame ago and moves them in
/// between while a picture is drawn. Renderers just read their positions; effects without an object use <see cref="Behind"/>.
/// </summary>
internal static class Motion
{
    /// <summary>Metres. Nothing drives this far in a frame, so a longer way is a jump and isn't interpolated.</summary>
    private const float FarthestWay = 5;

    private static readonly List<Way> m_Ways = [];

    static Motion() => HostReset.Register(() =>
    {
        m_Ways.Clear();
        (Follows, IsShowing, Share) = (false, false, 1);
    });

    /// <summary>False for displays that only show whole frames: then nothing is recorded.</summary>
    public static bool Follows { get; set; }

    /// <summary>Where the current picture is between the last two frames: 0 at the older, 1 at the newer one.</summary>
    public static float Share { get; private set; } = 1;

    /// <summary>Game seconds between the current picture and the last frame.</summary>
    public static float Behind => (1 - Share) * Clock.Delta;

    private static bool IsShowing { get; set; }

    public static void BeginFrame() => m_Ways.Clear();

    /// <summary>Called before an object's first movement in a frame.</summary>
    public static void Note(SceneObject thing)
    {
        if (!IsShowing) m_Ways.Add(new Way(thing, thing.Place, thing.Place));
    }

    /// <summary>
    /// Moves the recorded position along when the whole world is moved, so that the shift itself isn't interpolated.
    /// </summary>
    public static void Shift(SceneObject thing, Vector3 offset)
    {
        for (var i = 0; i < m_Ways.Count; i++)
            if (m_Ways[i].Thing == thing) m_Ways[i] = m_Ways[i] with { From = m_Ways[i].From with { Position = m_Ways[i].From.Position + offset } };
    }

    /// <summary>Moves all objects to their interpolated places, until <see cref="Return"/>.</summary>
    public static void Show(float share)
    {
        if (share >= 1) return;
        (Share, IsShowing) = (share, true);
        for (var i = 0; i < m_Ways.Count; i++)
        {
            var (thing, from, _) = m_Ways[i];
            var to = thing.Place;
            m_Ways[i] = m_Ways[i] with { To = to };
            if (Vector3.DistanceSquared(from.Position, to.Position) > FarthestWay * FarthestWay || thing.HasJumped) continue;
            thing.Place = LocalPlace.Between(from, to, share);
        }
    }

    /// <summary>Restores the exact places of the last frame.</summary>
    public static void Return()
    {
        if (!IsShowing) return;
        foreach (var way in m_Ways) way.Thing.Place = way.To;
        (Share, IsShowing) = (1, false);
    }

    private readonly record struct Way(SceneObject Thing, LocalPlace From, LocalPlace To);
}
