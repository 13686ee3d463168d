using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Animation;

/// <summary>Poses the joints below its object by the clips of its states. It begins with the first state.</summary>
public sealed class Animator : Component
{
    private readonly List<Joint> m_Joints = [];
    private readonly List<string> m_Triggers = [];
    private readonly HashSet<string> m_Flags = [];
    private AnimationState? m_State;
    private AnimationState? m_Last;
    private float m_Time;
    private float m_LastTime;
    private float m_Fade;
    private float m_FadeLength;

    public List<AnimationState> States { get; set; } = [];

    public float Speed { get; set; } = 1;

    /// <summary>Seconds since the current clip began.</summary>
    [NotTemplateData]
    public float Time
    {
        get => m_Time;
        set => m_Time = value;
    }

    /// <summary>Length of the current clip in seconds.</summary>
    public float Length => m_State?.Clip.Length ?? 0;

    /// <summary>Raised with the name of each event that the clip passes.</summary>
    public event Action<string>? Happened;

    /// <summary>Raised after each pose, so that listeners can adjust it, for example to put hands on the wheel.</summary>
    public event Action? Posed;

    public string State => m_State?.Name ?? "";

    /// <summary>Changes the state at once, whatever its transitions say.</summary>
    /// <param name="at">Where in the clip to begin, from 0 to 1.</param>
    public void Play(string state, float fade = 0, float at = 0)
    {
        if (States.Find(other => other.Name == state) is not { } found) return;
        Enter(found, fade, at);
        if (fade == 0) Pose();
    }

    /// <summary>Sets a trigger for this frame. If no transition needs it, it is reset.</summary>
    public void Trigger(string name) => m_Triggers.Add(name);

    public void SetFlag(string name, bool on)
    {
        if (on) m_Flags.Add(name);
        else m_Flags.Remove(name);
    }

    protected internal override void OnCreated()
    {
        foreach (var state in States)
            foreach (var track in state.Clip.Tracks)
                if (Object.Find(track.Joint) is { } place && !m_Joints.Exists(joint => joint.Place == place))
                    m_Joints.Add(new Joint(place, track.Joint, States));
        if (States.Count > 0) Enter(States[0], 0, 0);
    }

    /// <summary>Poses the figure before it is first drawn.</summary>
    protected internal override void OnEnabled()
    {
        if (m_State != null) Pose();
    }

    protected internal override void OnLateFrame()
    {
        if (m_State == null) return;
        ChangeState();
        var seconds = Clock.Delta * Speed;
        m_LastTime += seconds * (m_Last?.Speed ?? 1);
        m_Fade = Math.Max(0, m_Fade - Clock.Delta);
        Advance(seconds * m_State.Speed);
        Pose();
        Posed?.Invoke();
    }

    private void ChangeState()
    {
        foreach (var state in States)
        {
            foreach (var entry in state.Entries)
            {
                if (!Allows(entry, state)) continue;
                m_Triggers.Clear();
                Enter(state, entry.Fade, 0);
                return;
            }
        }

        m_Triggers.Clear();
    }

    private bool Allows(AnimationTransition entry, AnimationState to) =>
        (entry.From.Length > 0 ? entry.From == m_State!.Name : to != m_State || entry.Trigger.Length > 0)
        && (entry.Trigger.Length == 0 || m_Triggers.Contains(entry.Trigger))
        && (entry.Flag.Length == 0 || m_Flags.Contains(entry.Flag))
        && (!entry.AtEnd || m_Time >= m_State!.Clip.Length);

    private void Enter(AnimationState state, float fade, float at)
    {
        (m_Last, m_LastTime) = (m_State, m_Time);
        (m_State, m_Time) = (state, at * state.Clip.Length);
        m_Fade = m_FadeLength = fade;
    }

    private void Advance(float seconds)
    {
        var clip = m_State!.Clip;
        var before = m_Time;
        m_Time += seconds;
        foreach (var happening in clip.Events)
            if (happening.Time >= before && happening.Time < m_Time) Happened?.Invoke(happening.Name);
        if (clip.Loops && m_Time >= clip.Length) m_Time %= clip.Length;
    }

    private void Pose()
    {
        var state = States.IndexOf(m_State!);
        var last = m_Fade > 0 && m_Last != null ? States.IndexOf(m_Last) : -1;
        var share = last < 0 ? 1 : 1 - m_Fade / m_FadeLength;
        foreach (var joint in m_Joints)
        {
            var (turn, move) = joint.At(state, m_Time);
            if (last >= 0)
            {
                var (lastTurn, lastMove) = joint.At(last, m_LastTime);
                turn = Quaternion.Slerp(lastTurn, turn, share);
                move = Vector3.Lerp(lastMove, move, share);
            }

            joint.Place.LocalRotation = joint.RestTurn * turn;
            joint.Place.LocalPosition = joint.RestPosition + move;
        }
    }

    private sealed class Joint(SceneObject place, string path, List<AnimationState> states)
    {
        /// <summary>The joint's track in the clip of each state.</summary>
        private readonly AnimationTrack?[] m_Tracks = [.. states.Select(state => state.Clip.Tracks.Find(track => track.Joint == path))];

        public SceneObject Place { get; } = place;

        public Quaternion RestTurn { get; } = place.LocalRotation;

        public Vector3 RestPosition { get; } = place.LocalPosition;

        public (Quaternion Turn, Vector3 Move) At(int state, float time) => m_Tracks[state]?.At(time) ?? (Quaternion.Identity, default);
    }
}
