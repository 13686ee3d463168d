using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Scenes;

/// <summary>
/// Remembers where things stood a frame ago, so that a picture between the last two frames shows them on their way.
/// Painters just read the places of objects; what has no object asks for <see cref="Behind"/>.
/// </summary>
internal static class Motion
{
    /// <summary>In metres; nothing drives that far in a frame.</summary>
    private const float FarthestWay = 5;

    private static readonly List<Way> m_Ways = [];

    static Motion() => HostReset.Register(() =>
    {
        m_Ways.Clear();
        (Follows, IsShowing, Share) = (false, false, 1);
    });

    /// <summary>Off for displays that show whole frames only: they need no memory.</summary>
    public static bool Follows { get; set; }

    /// <summary>Where the picture being drawn stands between the last two frames: 0 at the older, 1 at the newer one.</summary>
    public static float Share { get; private set; } = 1;

    /// <summary>Game seconds from the picture being drawn to the last frame.</summary>
    public static float Behind => (1 - Share) * Clock.Delta;

    private static bool IsShowing { get; set; }

    public static void BeginFrame() => m_Ways.Clear();

    /// <summary>Called for an object that is about to move for the first time in a frame.</summary>
    public static void Note(SceneObject thing)
    {
        if (!IsShowing) m_Ways.Add(new Way(thing, thing.Place, thing.Place));
    }

    /// <summary>The world moved with all that stands in it, which is no way to be shown.</summary>
    public static void Shift(SceneObject thing, Vector3 offset)
    {
        for (var i = 0; i < m_Ways.Count; i++)
            if (m_Ways[i].Thing == thing) m_Ways[i] = m_Ways[i] with { From = m_Ways[i].From with { Position = m_Ways[i].From.Position + offset } };
    }

    /// <summary>Puts everything where a picture between the last two frames sees it, until <see cref="Return"/>.</summary>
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

    /// <summary>Back to the places of the last frame, to the bit.</summary>
    public static void Return()
    {
        if (!IsShowing) return;
        foreach (var way in m_Ways) way.Thing.Place = way.To;
        (Share, IsShowing) = (1, false);
    }

    private readonly record struct Way(SceneObject Thing, LocalPlace From, LocalPlace To);
}
