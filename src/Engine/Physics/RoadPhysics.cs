/*
 * Each step moves the bodies, finds the colliders that overlap, takes out their closing speed with
 * impulses, pushes them apart and then tells the components on both sides. The pairs in m_Pairs
 * are the memory between steps: a key that is already there means staying, a new one entering, and
 * one that the current step didn't renew has ended. Advance starts a correction for each body,
 * Separate adds its pushes, and EndStep receives the sum. Listeners run last, when the step no
 * longer needs the lists that they may change.
 */
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Physics;

/// <summary>
/// Collisions between upright boxes, which are sorted along z. The game judges crashes by their impulse, so the first step of a
/// contact stops the whole closing speed, along the axis on which the boxes were still apart before.
/// </summary>
public static partial class RoadPhysics
{
    /// <summary>
    /// Freeing one pair can press a box into its neighbour, so Solve and Separate go over the
    /// contacts several times.
    /// </summary>
    private const int SolverPasses = 4;

    /// <summary>
    /// Metres per second. Cars that meet off-centre are also pushed apart sideways, at a corner by this much. Otherwise they would
    /// stay hooked together.
    /// </summary>
    private const float SlideOffSpeed = 3;

    /// <summary>In metres. Cars have round corners. One that only grazes another is pushed aside instead of being stopped.</summary>
    private const float Corner = 0.15f;

    private static readonly List<Body> m_Bodies = [];
    private static readonly List<BoxCollider> m_Colliders = [];
    private static readonly List<Touching> m_Contacts = [];
    private static readonly Dictionary<(int, int), Pair> m_Pairs = [];
    /// <summary>
    /// Shared by Report and DropPairs, which both have to leave it empty.
    /// </summary>
    private static readonly List<(int, int)> m_Ended = [];
    private static readonly List<(BoxCollider Own, BoxCollider Other, bool Entered)> m_TriggerCalls = [];
    private static readonly Dictionary<Body, Vector3> m_Corrections = [];
    private static int m_LastId;
    private static long m_Step;

    /// <summary>
    /// The last id and the step number go on counting, so a collider that outlives the reset keeps
    /// an id that no other gets.
    /// </summary>
    static RoadPhysics() => HostReset.Register(() =>
    {
        m_Bodies.Clear();
        m_Colliders.Clear();
        m_Pairs.Clear();
        m_Corrections.Clear();
    });

    internal static void Add(Body body) => m_Bodies.Add(body);

    internal static void Remove(Body body) => m_Bodies.Remove(body);

    internal static void Add(BoxCollider collider)
    {
        // Ids start at 1, so 0 means that there is none yet. A collider that is added again keeps
        // its id.
        if (collider.Id == 0) collider.Id = ++m_LastId;
        m_Colliders.Add(collider);
    }

    /// <summary>Disabling a collider ends its contacts without calling OnTriggerExit.</summary>
    internal static void Remove(BoxCollider collider)
    {
        m_Colliders.Remove(collider);
        DropPairs(collider);
    }

    /// <summary>Where the current frame is between the last two steps, 0 to 1.</summary>
    internal static float ShownShare { get; private set; }

    internal static void BeginStep()
    {
        for (var i = 0; i < m_Bodies.Count; i++) m_Bodies[i].BeginStep();
    }

    internal static void Step(float seconds)
    {
        // Counted up first, because Report takes a pair with an older number for ended.
        m_Step++;
        Advance(seconds);
        // Needs the moved boxes, and FindPairs needs the order.
        Sort();
        FindPairs();
        Solve();
        Separate(SlideOffSpeed * seconds);
        foreach (var body in m_Bodies) body.EndStep(m_Corrections.GetValueOrDefault(body));
        m_Corrections.Clear();
        Report();
    }

    /// <summary>Moves each body to its interpolated position between the last two steps.</summary>
    internal static void Show(float share)
    {
        // SpringCar also reads this share, to blend its own last two places.
        ShownShare = share;
        foreach (var body in m_Bodies) body.Show(share);
    }

    /// <summary>
    /// The smaller id comes first: 7 and 3 give (3, 7) in either order. Otherwise a pair would
    /// count as new when one box overtakes the other in the sorted list.
    /// </summary>
    private static (int, int) Key(BoxCollider a, BoxCollider b) => a.Id < b.Id ? (a.Id, b.Id) : (b.Id, a.Id);

    private static void Advance(float seconds)
    {
        foreach (var body in m_Bodies) m_Corrections[body] = body.Advance(seconds);
        foreach (var collider in m_Colliders)
        {
            collider.Refresh();
            // After a jump, old contacts mean nothing. They end without OnTriggerExit, and an
            // overlap at the new place counts as entered.
            if (collider.Jumped) DropPairs(collider);
            if (collider.Body is { } body && m_Corrections.TryGetValue(body, out var way)) collider.Move(way);
        }
    }

    /// <summary>Insertion sort, which is fast because the order hardly changes between steps.</summary>
    private static void Sort()
    {
        for (var i = 1; i < m_Colliders.Count; i++)
        {
            var collider = m_Colliders[i];
            var start = collider.MinZ;
            var place = i - 1;
            // Stops at the first box that doesn't start later, so a collider already in place
            // costs one comparison.
            while (place >= 0 && m_Colliders[place].MinZ > start)
            {
                m_Colliders[place + 1] = m_Colliders[place];
                place--;
            }

            m_Colliders[place + 1] = collider;
        }
    }

    private static void FindPairs()
    {
        m_Contacts.Clear();
        for (var i = 0; i < m_Colliders.Count; i++)
        {
            var a = m_Colliders[i];
            var end = a.MaxZ;
            for (var j = i + 1; j < m_Colliders.Count; j++)
            {
                var b = m_Colliders[j];
                // The later boxes start at least as far along z. If a ends at 4 and b starts at 5,
                // none of them can reach a.
                if (b.MinZ > end) break;
                if (!CollisionLayers.Touch(a.Layer, b.Layer)) continue;
                var gap = Vector3.Abs(b.WorldCenter - a.WorldCenter) - a.Half - b.Half;
                // Negative means overlapping: half widths of 0.9 and 0.9 with centres 1.5 apart
                // give -0.3. The sorted search has already dealt with z.
                if (gap.X >= 0 || gap.Y >= 0) continue;
                var trigger = a.IsTrigger || b.IsTrigger;
                // Parts of one body don't meet. Two colliders without a body only matter to each
                // other if one is a trigger.
                if (a.Body == b.Body && (a.Body != null || !trigger)) continue;
                // Neither could be moved, and Solve and PushApart divide by this sum.
                if (!trigger && a.InverseMass + b.InverseMass == 0) continue;
                Meet(a, b, trigger);
            }
        }
    }

    private static void Meet(BoxCollider a, BoxCollider b, bool trigger)
    {
        var key = Key(a, b);
        // Must be asked before the next line stores the pair with the current step.
        var known = m_Pairs.ContainsKey(key);
        m_Pairs[key] = new Pair(a, b, m_Step, trigger);
        if (trigger)
        {
            if (!known) m_TriggerCalls.Add((a, b, true));
            return;
        }

        // The overlap is itself a box, and its middle serves as the contact point: 0 to 2 and 1.5
        // to 4 along x give 1.75.
        var low = Vector3.Max(a.WorldCenter - a.Half, b.WorldCenter - b.Half);
        var high = Vector3.Min(a.WorldCenter + a.Half, b.WorldCenter + b.Half);
        m_Contacts.Add(new Touching(a, b, ContactNormal(a, b), (low + high) / 2, a.Velocity - b.Velocity, !known));
    }

    /// <summary>Points from a to b, along the axis on which the boxes met last.</summary>
    private static Vector3 ContactNormal(BoxCollider a, BoxCollider b)
    {
        // Boxes that the last step left just touching may overlap slightly through rounding. Up to
        // a millimetre still counts as apart.
        const float touching = 1e-3f;
        var before = b.Previous - a.Previous;
        var gap = Vector3.Abs(before) - a.Half - b.Half;
        var closing = a.Velocity - b.Velocity;
        // With an overlap on one axis before, the larger gap belongs to the other, on which they
        // have now met.
        var alongZ = gap.Z > gap.X;
        if (gap.X >= -touching && gap.Z >= -touching)
        {
            // They were apart on both axes: they hit on the one that took longer to close.
            var timeX = closing.X != 0 ? gap.X / MathF.Abs(closing.X) : float.MaxValue;
            // For example, 0.1 m at 1 m/s along x takes 0.1 s and 1 m at 20 m/s along z takes 0.05
            // s, so they hit along x despite the larger gap in z.
            var timeZ = closing.Z != 0 ? gap.Z / MathF.Abs(closing.Z) : float.MaxValue;
            alongZ = timeZ >= timeX;
        }

        var overlap = a.Half.X + b.Half.X - MathF.Abs(b.WorldCenter.X - a.WorldCenter.X);
        // The sign comes from the earlier positions, so a box that got past the other's centre
        // within the step is still pushed back to where it came from.
        return alongZ && overlap > Corner
            ? new Vector3(0, 0, before.Z < 0 ? -1 : 1)
            : new Vector3(before.X < 0 ? -1 : 1, 0, 0);
    }

    private static void Solve()
    {
        for (var pass = 0; pass < SolverPasses; pass++)
        {
            for (var i = 0; i < m_Contacts.Count; i++)
            {
                var contact = m_Contacts[i];
                var (a, b) = (contact.A, contact.B);
                var reportsOnly = a.ReportsOnly || b.ReportsOnly;
                // Its velocities stay as they are, so another pass would add the same impulse
                // again.
                if (reportsOnly && pass > 0) continue;
                // Measured anew each time, because earlier contacts have changed the velocities.
                // Boxes that move apart are left alone.
                var closing = Vector3.Dot(a.Velocity - b.Velocity, contact.Normal);
                if (closing <= 0) continue;
                // With inverse masses of 0.001 each and 10 m/s, this is 5000. Each velocity
                // changes by 5 m/s and nothing is left of the closing speed.
                var impulse = contact.Normal * (closing / (a.InverseMass + b.InverseMass));
                m_Contacts[i] = contact with { Impulse = contact.Impulse + impulse };
                if (reportsOnly) continue;
                if (a.InverseMass > 0) a.Body!.Velocity -= impulse * a.InverseMass;
                if (b.InverseMass > 0) b.Body!.Velocity += impulse * b.InverseMass;
            }
        }
    }

    private static void Separate(float slideOffWay)
    {
        for (var pass = 0; pass < SolverPasses; pass++)
        {
            foreach (var (a, b, normal, _, _, _, _) in m_Contacts)
            {
                if (a.ReportsOnly || b.ReportsOnly) continue;
                var (reach, way) = (a.Half + b.Half, b.WorldCenter - a.WorldCenter);
                // The reach along the normal less the distance: 4 m and 3.5 m give 0.5 m to push.
                var depth = Vector3.Dot(reach, Vector3.Abs(normal)) - Vector3.Dot(way, normal);
                if (depth > 0) PushApart(a, b, normal * depth);
                // Once per step, or the slide would be several times too fast. It grows with the
                // offset: 0.9 m of a 1.8 m reach gives half the speed, and boxes in line get none.
                if (pass == 0 && normal.Z != 0) PushApart(a, b, new Vector3(slideOffWay * way.X / reach.X, 0, 0));
            }
        }
    }

    /// <param name="way">From a to b.</param>
    private static void PushApart(BoxCollider a, BoxCollider b, Vector3 way)
    {
        // The lighter one moves further: inverse masses of 0.001 and 0.003 share the way as one
        // quarter and three quarters.
        way /= a.InverseMass + b.InverseMass;
        Push(a, -way * a.InverseMass);
        Push(b, way * b.InverseMass);
    }

    private static void Push(BoxCollider collider, Vector3 way)
    {
        // Also keeps colliders with an inverse mass of 0 from the next line, as they may have no
        // body.
        if (way == Vector3.Zero) return;
        m_Corrections[collider.Body!] += way;
        // Moved at once, so that the next contacts measure from the new place.
        collider.Move(way);
    }

    private static void Report()
    {
        foreach (var (key, pair) in m_Pairs)
            if (pair.Step != m_Step) m_Ended.Add(key);
        foreach (var key in m_Ended)
        {
            m_Pairs.Remove(key, out var pair);
            // Solid contacts end without a call.
            if (pair.IsTrigger) m_TriggerCalls.Add((pair.A, pair.B, false));
        }

        // Before any listener runs: one that disables a collider gets to DropPairs, which fills
        // the same list.
        m_Ended.Clear();

        for (var i = 0; i < m_Contacts.Count; i++)
        {
            var (a, b, _, point, _, impulse, entered) = m_Contacts[i];
            // The normal points from a to b, so a receives the negative impulse, as in Solve.
            // Boxes that overlap without closing in are reported too, with an impulse of zero.
            Tell(new Contact(a, b, -impulse, point), entered);
            Tell(new Contact(b, a, impulse, point), entered);
        }

        for (var i = 0; i < m_TriggerCalls.Count; i++)
        {
            var (a, b, entered) = m_TriggerCalls[i];
            Tell(a, b, entered);
            Tell(b, a, entered);
        }

        m_TriggerCalls.Clear();
    }

    private static void Tell(in Contact contact, bool entered)
    {
        // An earlier listener may have disabled one of them.
        if (!contact.Own.Running || !contact.Other.Running) return;
        var place = contact.Own.Object;
        TellAll(place, contact, entered);
        // A body on another object hears of it as well. The comparison avoids telling the same
        // components twice.
        if (contact.Own.Body is { } body && body.Object != place) TellAll(body.Object, contact, entered);
    }

    private static void TellAll(SceneObject place, in Contact contact, bool entered)
    {
        // The count is read again each time, because a listener may change the components.
        for (var i = 0; i < place.Components.Count; i++)
        {
            var component = place.Components[i];
            if (!component.Running) continue;
            if (entered) Guard.Call("A contact", (component, contact), static it => it.component.OnContactEnter(it.contact));
            else Guard.Call("A contact", (component, contact), static it => it.component.OnContactStay(it.contact));
        }
    }

    private static void Tell(BoxCollider own, BoxCollider other, bool entered)
    {
        // This also drops the exit call if either collider has been disabled since.
        if (!own.Running || !other.Running) return;
        TellAll(own.Object, other, entered);
        if (own.Body is { } body && body.Object != own.Object) TellAll(body.Object, other, entered);
    }

    private static void TellAll(SceneObject place, BoxCollider other, bool entered)
    {
        for (var i = 0; i < place.Components.Count; i++)
        {
            var component = place.Components[i];
            if (!component.Running) continue;
            if (entered) Guard.Call("A trigger", (component, other), static it => it.component.OnTriggerEnter(it.other));
            else Guard.Call("A trigger", (component, other), static it => it.component.OnTriggerExit(it.other));
        }
    }

    private static void DropPairs(BoxCollider collider)
    {
        // The collider's id can be in either place of the key.
        foreach (var (key, _) in m_Pairs)
            if (key.Item1 == collider.Id || key.Item2 == collider.Id) m_Ended.Add(key);
        foreach (var key in m_Ended) m_Pairs.Remove(key);
        m_Ended.Clear();
    }

    /// <summary>
    /// Step is the last one in which the two overlapped.
    /// </summary>
    private readonly record struct Pair(BoxCollider A, BoxCollider B, long Step, bool IsTrigger);

    /// <summary>
    /// Impulse is the sum over all passes, in the direction in which it acts on B.
    /// </summary>
    private readonly record struct Touching(
        BoxCollider A, BoxCollider B, Vector3 Normal, Vector3 Point, Vector3 Closing, Vector3 Impulse, bool Entered)
    {
        public Touching(BoxCollider a, BoxCollider b, Vector3 normal, Vector3 point, Vector3 closing, bool entered)
            : this(a, b, normal, point, closing, Vector3.Zero, entered) { }
    }
}
