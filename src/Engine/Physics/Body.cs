using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Physics;

/// <summary>
/// Moves its object by a velocity. During physics steps the object is at its simulated position; during frames it is interpolated
/// between the last two steps, so that it moves smoothly at any frame rate.
/// </summary>
public sealed class Body : Component
{
    private Vector3 m_Simulated;
    private Vector3 m_Previous;
    private Vector3 m_Shown;
    private bool m_Placed;

    public float Mass { get; set; } = 1;

    /// <summary>The share of its velocity that the body loses per second.</summary>
    public float Drag { get; set; }

    /// <summary>A kinematic body moves and pushes others, but isn't pushed itself.</summary>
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
        // If only a parent was moved, the local position hasn't changed.
        const float rounding = 0.01f;
        var place = Object.LocalPosition;
        if (!m_Placed || Vector3.Distance(place, m_Shown + offset) > rounding) return;
        m_Simulated += offset;
        m_Previous += offset;
        m_Shown = place;
    }

    /// <summary>Restores the simulated position, unless other code has moved the object since.</summary>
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

    /// <summary>The movement of this step on the ground. The solver may correct it.</summary>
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
