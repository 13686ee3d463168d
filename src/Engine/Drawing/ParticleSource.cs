using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Drawing;

/// <summary>Emits small pictures that move, age and vanish: rain, snow, sparks, smoke, tyre trails.</summary>
public sealed class ParticleSource : Component
{
    private Particle[] m_Particles = [];
    private int m_Count;
    private float m_Due;
    private Vector3 m_LastPosition;

    /// <summary>New particles per second.</summary>
    public float Rate { get; set; } = 10;

    /// <summary>New particles per metre that the source moves.</summary>
    public float RateOverDistance { get; set; }

    /// <summary>Particles that are emitted at once with each <see cref="Play"/>.</summary>
    public int Burst { get; set; }

    /// <summary>Seconds for which it emits; 0 to emit until it is stopped.</summary>
    public float Duration { get; set; }

    public float Life { get; set; } = 1;

    /// <summary>Metres per second along the object's forward axis.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Largest deviation from the forward axis, in degrees.</summary>
    public float Spread { get; set; } = 20;

    /// <summary>Size of the box in which particles start.</summary>
    public Vector3 Area { get; set; }

    /// <summary>As a multiple of the earth's gravity.</summary>
    public float Gravity { get; set; }

    public float StartSize { get; set; } = 0.1f;

    public float EndSize { get; set; } = 0.1f;

    /// <summary>Linear color and alpha. Each particle fades out at the end of its life.</summary>
    public Vector4 Color { get; set; } = Vector4.One;

    /// <summary>Draws each particle as a streak as long as its way in this many seconds; 0 for none.</summary>
    public float Streak { get; set; }

    public Texture? Texture { get; set; }

    /// <summary>Adds light to the background, for fire and sparks, instead of covering it.</summary>
    public bool IsAdditive { get; set; }

    /// <summary>Whether particles move with the object after they were emitted.</summary>
    public bool FollowsObject { get; set; }

    public bool PlaysAtStart { get; set; } = true;

    public int MostParticles { get; set; } = 500;

    [NotTemplateData]
    public bool IsPlaying { get; private set; }

    internal ReadOnlySpan<Particle> Particles => m_Particles.AsSpan(0, m_Count);

    private float m_PlayTime;

    public void Play()
    {
        IsPlaying = true;
        m_PlayTime = 0;
        m_Due = Burst;
        m_LastPosition = Object.Position;
    }

    /// <summary>Stops emitting. Existing particles continue.</summary>
    public void Stop() => IsPlaying = false;

    /// <summary>Removes all particles.</summary>
    public void Clear() => m_Count = 0;

    /// <summary>Removes the particles in a box, which is given in the space of another object.</summary>
    public void Clear(SceneObject place, Vector3 from, Vector3 to)
    {
        if (m_Count == 0 || !Matrix4x4.Invert(place.World, out var inwards)) return;
        if (FollowsObject) inwards = Object.World * inwards;
        for (var i = m_Count - 1; i >= 0; i--)
        {
            var position = Vector3.Transform(m_Particles[i].Position, inwards);
            if (position == Vector3.Clamp(position, from, to)) m_Particles[i] = m_Particles[--m_Count];
        }
    }

    protected internal override void OnEnabled()
    {
        DrawList.Add(this);
        if (PlaysAtStart) Play();
    }

    protected internal override void OnDisabled()
    {
        DrawList.Remove(this);
        IsPlaying = false;
        Clear();
    }

    protected internal override void OnFrame()
    {
        var delta = Clock.Delta;
        if (delta <= 0) return;
        Age(delta);
        if (!IsPlaying) return;

        var position = Object.Position;
        m_Due += Rate * delta + RateOverDistance * Vector3.Distance(position, m_LastPosition);
        while (m_Due >= 1)
        {
            m_Due--;
            ThrowOut(Vector3.Lerp(position, m_LastPosition, Chance.Value));
        }

        m_LastPosition = position;
        m_PlayTime += delta;
        if (Duration > 0 && m_PlayTime >= Duration) Stop();
    }

    protected internal override void OnShifted(Vector3 offset)
    {
        m_LastPosition += offset;
        if (FollowsObject) return;
        for (var i = 0; i < m_Count; i++) m_Particles[i].Position += offset;
    }

    private void Age(float delta)
    {
        var fall = new Vector3(0, -9.81f * Gravity * delta, 0);
        if (FollowsObject) fall = Vector3.Transform(fall, Quaternion.Inverse(Object.Rotation));
        for (var i = 0; i < m_Count; i++)
        {
            ref var particle = ref m_Particles[i];
            particle.Age += delta / Math.Max(Life, 0.001f);
            if (particle.Age >= 1)
            {
                particle = m_Particles[--m_Count];
                i--;
                continue;
            }

            particle.Velocity += fall;
            particle.Position += particle.Velocity * delta;
        }
    }

    private void ThrowOut(Vector3 from)
    {
        if (m_Count >= MostParticles) return;
        if (m_Count >= m_Particles.Length) Array.Resize(ref m_Particles, Math.Min(MostParticles, Math.Max(16, m_Count * 2)));
        var turn = FollowsObject ? Quaternion.Identity : Object.Rotation;
        var stray = Maths.Euler(Chance.Range(-Spread, Spread), Chance.Range(-Spread, Spread), 0);
        var place = new Vector3(Chance.Range(-0.5f, 0.5f), Chance.Range(-0.5f, 0.5f), Chance.Range(-0.5f, 0.5f)) * Area;
        m_Particles[m_Count++] = new Particle
        {
            Position = (FollowsObject ? Vector3.Zero : from) + Vector3.Transform(place, turn),
            Velocity = Vector3.Transform(Vector3.UnitZ, turn * stray) * Speed,
            Turn = Chance.Range(0, MathF.Tau),
        };
    }
}
