using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Physics;

/// <summary>
/// Something that moves by its velocity. During physics steps its object stands exactly where the simulation has it;
/// during frames it stands between the last two steps, so that motion looks even at every frame rate.
/// </summary>
public sealed class Body : Component
{
    private Vector3 m_Simulated;
    private Vector3 m_Previous;
    private Vector3 m_Shown;
    private bool m_Placed;

    public float Mass { get; set; } = 1;

    /// <summary>Share of its velocity that the body loses in a second.</summary>
    public float Drag { get; set; }

    /// <summary>Moves by its velocity and pushes others, but nothing pushes it.</summary>
    public bool IsKinematic { get; set; }

    [NotTemplateData]
    public Vector3 Velocity { get; set; }

    protected internal override void OnEnabled()
    {
        m_Placed = false;
        RoadPhysics.Add(this);
    }

    protected internal override void OnDisabled()
    {
        RoadPhysics.Remove(this);
        if (m_Placed && Object.LocalPosition == m_Shown) Object.LocalPosition = m_Simulated;
    }

    protected internal override void OnShifted(Vector3 offset)
    {
        // Below a moved parent the body keeps its place in that parent.
        const float rounding = 0.01f;
        var place = Object.LocalPosition;
        if (!m_Placed || Vector3.Distance(place, m_Shown + offset) > rounding) return;
        m_Simulated += offset;
        m_Previous += offset;
        m_Shown = place;
    }

    /// <summary>Returns from the shown place to the simulated one, or takes over a place that code has set.</summary>
    internal void BeginStep()
    {
        if (m_Placed && Object.LocalPosition == m_Shown)
        {
            Object.LocalPosition = m_Simulated;
            return;
        }

        m_Simulated = m_Previous = Object.LocalPosition;
        m_Placed = true;
    }

    /// <summary>The way of this step, along the ground; the solver may correct it afterwards.</summary>
    internal Vector3 Advance(float seconds)
    {
        if (!IsKinematic && Drag > 0) Velocity *= MathF.Max(0, 1 - Drag * seconds);
        return Velocity with { Y = 0 } * seconds;
    }

    internal void EndStep(Vector3 way)
    {
        m_Previous = Object.LocalPosition;
        Object.Position += way;
        m_Simulated = m_Shown = Object.LocalPosition;
    }

    internal void Show(float share)
    {
        if (!m_Placed || Object.LocalPosition != m_Shown) return;
        m_Shown = Vector3.Lerp(m_Previous, m_Simulated, share);
        Object.LocalPosition = m_Shown;
    }
}
