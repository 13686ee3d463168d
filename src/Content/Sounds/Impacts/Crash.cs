/*
 * Renders one stereo take by running through time once and summing all layers for each sample. The
 * random blows of the metal are computed beforehand as arrays, which then strike the resonances,
 * while noise filters and two running values supply the rest. All of this state belongs to one
 * instance and moves on with each sample, so an instance serves for a single pass in ascending
 * order. Glass and echoes are added to the finished pass.
 */
using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Impacts;

/// <summary>
/// The crash that ends a run, in this order: impact, folding metal, glass, a second impact, falling parts, the wreck sliding to a
/// stop, a hissing radiator.
/// </summary>
internal sealed class Crash
{
    private const double Seconds = 2.9;
    private const float SecondBlow = 0.235f;
    private const float GlassBreaks = 0.06f;

    private readonly Noise m_Noise = new(97);
    private readonly Resonance[] m_Frame = Panel.Make(20, 84, 1.24f, 0.50f, 0.12f, 91);
    /// <summary>
    /// Different lowest tones and seeds make the left and right sheets ring differently, which
    /// gives the metal its width.
    /// </summary>
    private readonly Resonance[][] m_Sheets = [Panel.Make(26, 240, 1.165f, 0.36f, 0, 92), Panel.Make(26, 253, 1.165f, 0.36f, 0, 93)];
    private readonly float[] m_Folding = Panel.Buckle(Seconds, 0.008f, 900, 0.20f, 94);
    /// <summary>
    /// Starts just after SecondBlow. The two times are not linked, so move them together.
    /// </summary>
    private readonly float[] m_FoldingAgain = Panel.Buckle(Seconds, 0.24f, 600, 0.12f, 95);
    /// <summary>
    /// These arrays are read with the index of the take, so they need the same length in seconds.
    /// </summary>
    private readonly float[] m_Parts = Panel.Buckle(Seconds, 0.45f, 45, 0.6f, 96, 0.0003f);
    private readonly Filter m_Crunch = Filter.Band(700, 0.6);
    private readonly Filter m_Shreds = Filter.Band(2600, 0.7);
    private readonly Filter m_Rub = Filter.Band(1250, 0.7);
    private readonly Filter m_Steam = Filter.Band(5200, 1.1);
    private readonly Resonance[] m_WheelCover = [new(1130, 0.13f, 1), new(1790, 0.10f, 0.8f), new(2960, 0.07f, 0.7f), new(640, 0.12f, 0.5f)];
    private float m_Denting;
    private double m_Wobble;

    public static Take Make()
    {
        var crash = new Crash();
        var take = Take.Silence(Seconds);
        for (var i = 0; i < take.Length; i++) crash.Fill(take, i, i / (float)Signal.Rate);
        // Added after the saturation in Fill, so the glass stays clear, but before the echoes, so
        // it shares the same space.
        take.Add(BreakingGlass.Make(1.3f), GlassBreaks, 0.5f);
        return take.Outdoors(0.16f, 1.1f).Edges(0.3, 700);
    }

    private void Fill(Take take, int index, float time)
    {
        var white = m_Noise.White();
        var later = time - SecondBlow;
        var buckling = m_Folding[index] + 0.8f * m_FoldingAgain[index];
        // Before the second impact its time is negative, and both Blow and Thump return 0.
        var blow = Panel.Blow(time, 0.0007f) + 0.7f * Panel.Blow(later, 0.0006f);
        var middle = Thump(time, 46, 2.6f) * 0.50f + Thump(later, 52, 1.5f) * 0.28f
            + Resonance.Ring(m_Frame, blow * 0.22f + buckling * 0.10f) + Grind(time, white, buckling) + Aftermath(time, white);
        // Computed once for both sides, since a second call in the same sample would advance the
        // wobble and the ringing twice.
        var cover = Dance(time);
        // The loose parts are louder on the left and the wheel cover on the right.
        take.Left[index] = MathF.Tanh(1.9f * (middle + Resonance.Ring(m_Sheets[0], buckling * 0.15f + m_Parts[index] * 0.16f) + cover * 0.25f));
        take.Right![index] = MathF.Tanh(1.9f * (middle + Resonance.Ring(m_Sheets[1], buckling * 0.15f + m_Parts[index] * 0.09f) + cover * 0.5f));
    }

    /// <summary>A heavy impact: a tone that falls to its final pitch within a tenth of a second.</summary>
    private static float Thump(float time, float hertz, float fall) => time <= 0 ? 0
        : MathF.Sin(MathF.Tau * (hertz * time + fall * (1 - MathF.Exp(-time * 17)))) * MathF.Min(1, time / 0.002f) * MathF.Exp(-time / 0.15f);

    private float Grind(float time, float white, float buckling)
    {
        // Follows the strength of the blows with a delay of about 250 samples, which turns single
        // short pulses into a steady level for the noise.
        m_Denting += 0.004f * (MathF.Abs(buckling) * 28 - m_Denting);
        return 0.75f * (m_Crunch.Next(white) * (2.2f * m_Denting + 3.0f * MathF.Exp(-time / 0.07f))
            + m_Shreds.Next(white) * (1.6f * m_Denting + 2.2f * MathF.Exp(-time / 0.035f)));
    }

    private float Aftermath(float time, float white)
    {
        var slide = MathF.Min(1, time / 0.2f) * MathF.Max(0, 1 - time / 1.5f);
        // Squares the slide and makes it judder: at 0.75 s it is 0.5, which becomes 0.25 times a
        // factor between 0.4 and 1.
        slide *= slide * (0.7f + 0.3f * MathF.Sin(MathF.Tau * 17 * time + 5 * time * time));
        return m_Rub.Next(white) * 0.30f * slide + m_Steam.Next(white) * 0.035f * MathF.Min(1, time / 0.8f);
    }

    /// <summary>A wheel cover that spins to rest, faster and faster.</summary>
    private float Dance(float time)
    {
        // Each whole number that the wobble passes is one knock. The rate climbs from 7 to about
        // 40 a second between 0.95 and 2 s while the force shrinks. Outside that time nothing
        // strikes, but Ring still runs so that the cover can fade.
        var before = (int)m_Wobble;
        if (time is > 0.95f and < 2) m_Wobble += (7 + 30 * MathF.Pow(time - 0.95f, 2.2f)) / Signal.Rate;
        return Resonance.Ring(m_WheelCover, (int)m_Wobble != before ? 0.035f * (2.1f - time) : 0);
    }
}
