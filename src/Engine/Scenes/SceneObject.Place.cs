/*
 * Stores the local transform and derives the world transform from it only when it is read. The
 * local setters first let Motion record the old place, then store the value and mark the object
 * and its descendants as moved. Reading World or Rotation calls RefreshWorld, which recomputes a
 * marked object and, through Parent, its marked ancestors. The world setters convert to local
 * values and go through the local ones.
 */
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Scenes;

/// <summary>The object's transform: x right, y up, z forward, left-handed.</summary>
public sealed partial class SceneObject
{
    private Vector3 m_LocalPosition;
    private Quaternion m_LocalRotation = Quaternion.Identity;
    private Vector3 m_LocalScale = Vector3.One;
    private Matrix4x4 m_World = Matrix4x4.Identity;
    private Quaternion m_WorldRotation = Quaternion.Identity;
    /// <summary>
    /// True while m_World and m_WorldRotation are out of date.
    /// </summary>
    private bool m_Moved;
    private int m_MovedInFrame = -1;
    private int m_JumpedInFrame = -1;

    public Vector3 LocalPosition
    {
        get => m_LocalPosition;
        set
        {
            // Must come before the assignment, since Motion records the place as it is now.
            NoteWay();
            m_LocalPosition = value;
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => m_LocalRotation;
        set
        {
            NoteWay();
            m_LocalRotation = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => m_LocalScale;
        set
        {
            NoteWay();
            m_LocalScale = value;
            MarkMoved();
        }
    }

    /// <summary>Local pitch (x), yaw (y) and roll (z) in degrees. Reading gives 0 to 360.</summary>
    public Vector3 LocalEuler
    {
        get => Maths.ToEuler(m_LocalRotation);
        set => LocalRotation = Maths.Euler(value);
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = Parent == null ? value : Parent.ToLocalPoint(value);
    }

    public Quaternion Rotation
    {
        get
        {
            RefreshWorld();
            return m_WorldRotation;
        }
        // Solves parent rotation times local rotation = value for the local one; normalizing keeps
        // rounding errors from growing.
        set => LocalRotation = Parent == null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }

    public Vector3 Euler
    {
        get => Maths.ToEuler(Rotation);
        set => Rotation = Maths.Euler(value);
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    /// <summary>The transform from this object's space to world space.</summary>
    public Matrix4x4 World
    {
        get
        {
            RefreshWorld();
            return m_World;
        }
    }

    internal LocalPlace Place
    {
        get => new(m_LocalPosition, m_LocalRotation, m_LocalScale);
        // Motion writes interpolated places through here. They skip NoteWay, so they don't count
        // as the object's first movement in the frame.
        set
        {
            (m_LocalPosition, m_LocalRotation, m_LocalScale) = value;
            MarkMoved();
        }
    }

    /// <summary>True if the object or one of its parents jumped to its place in this frame.</summary>
    internal bool HasJumped
    {
        get
        {
            // A parent's jump carries its children along, so the ancestors are checked too.
            for (var o = this; o != null; o = o.Parent)
                if (o.m_JumpedInFrame == Clock.Frame) return true;
            return false;
        }
    }

    /// <summary>Marks a jump in this frame, so that pictures between frames don't interpolate it.</summary>
    public void MarkJump() => m_JumpedInFrame = Clock.Frame;

    public void SetPlace(Vector3 position, Quaternion rotation)
    {
        Position = position;
        Rotation = rotation;
    }

    public Vector3 ToWorldPoint(Vector3 local) => Vector3.Transform(local, World);

    /// <summary>
    /// A world matrix without an inverse, as with a scale of 0 on one axis, gives the zero vector.
    /// </summary>
    public Vector3 ToLocalPoint(Vector3 world) =>
        Matrix4x4.Invert(World, out var inverse) ? Vector3.Transform(world, inverse) : Vector3.Zero;

    public void LookAt(Vector3 target) => Rotation = Maths.LookRotation(target - Position, Vector3.UnitY);

    private void NoteWay()
    {
        // Only the first change in a frame is recorded, so the noted place is the one the object
        // had before it moved.
        if (!Motion.Follows || m_MovedInFrame == Clock.Frame) return;
        m_MovedInFrame = Clock.Frame;
        Motion.Note(this);
    }

    private void MarkMoved()
    {
        // Refreshing an object refreshes its ancestors too, so below a marked object everything is
        // marked already and the walk can stop.
        if (m_Moved) return;
        m_Moved = true;
        foreach (var child in m_Children) child.MarkMoved();
    }

    private void RefreshWorld()
    {
        if (!m_Moved) return;
        m_Moved = false;
        // Scale applies first, then rotation, translation and the parent's transform. A local x of
        // 1 under an unrotated parent at x 10 with scale 2 ends at 12.
        m_World = Matrix4x4.CreateScale(m_LocalScale) * Matrix4x4.CreateFromQuaternion(m_LocalRotation);
        m_World.Translation = m_LocalPosition;
        m_WorldRotation = m_LocalRotation;
        if (Parent == null) return;
        m_World *= Parent.World;
        // Rotations are combined apart from the matrix, which also contains scale.
        m_WorldRotation = Quaternion.Normalize(Parent.Rotation * m_LocalRotation);
    }
}
