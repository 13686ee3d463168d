using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Engines;

/// <summary>
/// One cylinder over the two turns of its cycle: the pressure in the exhaust and the intake, and the knock of its ignition.
/// </summary>
internal sealed class Cylinder(float firesAt, float strength, int bank)
{
    private const float Cycle = 720;
    private const float OpensIntake = 360;
    private const float Ignites = 580;

    private float m_Force = 1;
    private float m_Late;

    public int Bank => bank;

    /// <summary>The pressure that it sends into the exhaust.</summary>
    public float Exhaust { get; private set; }

    public float Intake { get; private set; }

    public float Knock { get; private set; }

    public void Restart() => (m_Force, m_Late) = (1, 0);

    /// <param name="crank">Angle of the crank in degrees, 0 to 720.</param>
    /// <param name="degrees">How many degrees the crank turns per sample.</param>
    /// <param name="load">From 0, coasting, to 1, full throttle.</param>
    public void Advance(double crank, float degrees, float load, float white, Noise noise)
    {
        var secondsPerDegree = 1 / (degrees * Signal.Rate);
        var angle = Wrap(crank - firesAt - m_Late);
        if (angle < degrees) VaryFiring(load, noise);

        // The burnt gas escapes within a millisecond; then the piston pushes out the rest over half a turn.
        var time = (float)angle * secondsPerDegree;
        var burst = angle < 300
            ? (1 - MathF.Exp(-time / 0.00022f)) * MathF.Exp(-time / (0.0006f + 13 * secondsPerDegree)) * (0.16f + 0.84f * load) * m_Force
            : 0;
        var push = angle < 200 ? 0.12f * MathF.Sin(MathF.PI * (float)angle / 200) * (0.5f + 0.5f * load) : 0;
        Exhaust = strength * (burst + push) * (1 + (0.10f + 0.22f * load) * white);

        var drawn = Wrap(angle - OpensIntake);
        var draught = drawn < 190 ? MathF.Sin(MathF.PI * (float)drawn / 190) : 0;
        Intake = -draught * draught * draught * strength;

        var sinceIgnition = (float)Wrap(angle - Ignites) * secondsPerDegree;
        Knock = sinceIgnition < 0.004f ? MathF.Exp(-sinceIgnition / 0.0004f) * (0.25f + 0.75f * load) * m_Force : 0;
    }

    /// <summary>Varies each firing, most of all while coasting.</summary>
    private void VaryFiring(float load, Noise noise)
    {
        m_Force = 1 + (0.05f + 0.20f * (1 - load) * (1 - load)) * noise.Bell();
        m_Late = 1.2f * (1 + 2 * (1 - load)) * noise.White();
    }

    private static double Wrap(double angle) => angle < 0 ? angle + Cycle : angle >= Cycle ? angle - Cycle : angle;
}
