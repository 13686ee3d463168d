using Duneshift.Engine;
using Duneshift.Engine.Sounds;

namespace Duneshift.Game.Vehicles.Sounds;

/// <summary>
/// Plays an engine's loops. The source's pitch is the engine speed between idling and the limit, its volume the load. All loops
/// follow one crank angle, so that the volume doesn't drop between them.
/// </summary>
public sealed class EngineVoice(SoundSource source, EngineSoundData data, EngineLoops loops) : ISoundGenerator
{
    /// <summary>Seconds without ignition while the gear changes.</summary>
    private const float ShiftSeconds = 0.11f;

    /// <summary>
    /// Reduces the range of the source's volume. The loops already get quieter with less load, so an idling engine would be
    /// inaudible otherwise.
    /// </summary>
    private const float Evening = 0.4f;

    /// <summary>The share by which the speed wanders. On a real road it is never quite steady, and a steady tone sounds electronic.</summary>
    private const float Unrest = 0.002f;

    private readonly SideVoice m_Motor = new(loops.Motor, loops: true);
    private readonly SideVoice m_Turbine = new(loops.Turbine, loops: true);
    private readonly SideVoice m_Flutter = new(loops.Flutter, loops: false);
    private readonly SideVoice m_Pop = new(loops.ShiftPop, loops: false);
    private double m_Turns;
    private float m_Speed = loops.Speeds[0];
    private float m_Load;
    private float m_Spool;
    private float m_Lift = 1;
    private bool m_Pulls;
    /// <summary>The rest of the pause during a gear change. Set by the game and counted down by the mixer's thread.</summary>
    private int m_CutSamples;

    /// <summary>Interrupts the ignition for a gear change, which ends with a pop under power.</summary>
    public void Shift() => Volatile.Write(ref m_CutSamples, (int)(ShiftSeconds * Mixer.Rate));

    public void Generate(Span<float> left, Span<float> right)
    {
        var ratio = Maths.InverseLerp(data.idlePitch, data.maxPitch, source.Pitch);
        var wantedSpeed = Maths.Lerp(loops.Speeds[0], loops.Limit, ratio) * (1 + Unrest * Wander());
        var idleVolume = Maths.Lerp(data.idleVolume, data.maxVolume, ratio);
        var wantedLoad = Maths.Clamp01((source.Volume - idleVolume) / data.throttleVolumeBoost);
        if (Volatile.Read(ref m_CutSamples) > 0)
        {
            // Without throttle, no fuel is left to go off. Braking would pop at each of many gears.
            var hasFuel = wantedLoad > 0.5f;
            wantedLoad = 0;
            if (Interlocked.Add(ref m_CutSamples, -left.Length) <= 0 && hasFuel) m_Pop.Start(0.16f);
        }

        if (m_Pulls && wantedLoad < 0.2f && m_Spool > 0.5f) m_Flutter.Start(0.3f);
        m_Pulls = wantedLoad > 0.5f;
        var lift = MathF.Pow(Math.Clamp(source.Volume, 0.2f, 1), -Evening);
        for (var i = 0; i < left.Length; i++)
        {
            m_Speed += (wantedSpeed - m_Speed) * 0.0012f;
            m_Load += (wantedLoad - m_Load) * (wantedLoad > m_Load ? 0.0006f : 0.0022f);
            (left[i], right[i]) = Combustion();
            var beside = Beside(ratio);
            m_Lift += (lift - m_Lift) * 0.002f;
            left[i] = m_Lift * (left[i] + beside);
            right[i] = m_Lift * (right[i] + beside);
        }
    }

    /// <summary>Three slow waves that never meet in the same way. The faster the engine turns, the faster they are.</summary>
    private float Wander() => (float)(Math.Sin(m_Turns * 0.13) + Math.Sin(m_Turns * 0.37) + Math.Sin(m_Turns * 0.83));

    private (float Left, float Right) Combustion()
    {
        m_Turns += m_Speed / 120 / Mixer.Rate;
        var place = 0;
        while (place < loops.Speeds.Length - 2 && m_Speed > loops.Speeds[place + 1]) place++;
        var share = Maths.Clamp01((m_Speed - loops.Speeds[place]) / (loops.Speeds[place + 1] - loops.Speeds[place]));
        float left = 0, right = 0;
        for (var next = 0; next < 2; next++)
        {
            var cycles = loops.Cycles(place + next);
            var way = m_Turns % cycles / cycles;
            var gain = next == 0 ? 1 - share : share;
            // Only the firings of both loops coincide, so compensate the loss of the sounds between them.
            gain += 0.38f * gain * (1 - gain);
            Add(loops.Coasting[place + next], way, gain * (1 - m_Load), ref left, ref right);
            Add(loops.Pulling[place + next], way, gain * m_Load, ref left, ref right);
        }

        return (left, right);
    }

    private static void Add(Sound loop, double way, float gain, ref float left, ref float right)
    {
        if (gain < 0.001f) return;
        var position = way * loop.Length;
        var index = (int)position;
        var next = index + 1 < loop.Length ? index + 1 : 0;
        var share = (float)(position - index);
        gain /= short.MaxValue;
        left += gain * (loop.Samples[index * 2] * (1 - share) + loop.Samples[next * 2] * share);
        right += gain * (loop.Samples[index * 2 + 1] * (1 - share) + loop.Samples[next * 2 + 1] * share);
    }

    /// <summary>The sounds apart from the loops: motor, turbine and gear changes.</summary>
    private float Beside(float ratio)
    {
        var wanted = (0.15f + 0.85f * m_Load) * ratio;
        m_Spool += (wanted - m_Spool) * (wanted > m_Spool ? 0.00004f : 0.00008f);
        // An electric motor is silent at rest. Near top speed both sounds get quieter, since they would be annoying otherwise.
        return m_Motor.Next(m_Speed * 1.35 / 60 / 50) * MathF.Sqrt(ratio) * (0.35f + 0.65f * m_Load) / (1 + 4 * ratio * ratio)
            + m_Turbine.Next(2.2 + 4.6 * m_Spool) * m_Spool * m_Spool * (1 - 0.55f * m_Spool) + m_Flutter.Next(1) + m_Pop.Next(1);
    }
}
