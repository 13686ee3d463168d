/*
 * Works out Surroundings.Flash anew in Show from the time since the last lightning event.
 */
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Race.Interface;

/// <summary>Brightens the sky and the land for near lightning: one flash, then a second one that fades.</summary>
public sealed class LightningFlash : RaceDisplay
{
    private const float Seconds = 1.5f;
    private const float SecondStroke = 0.2f;

    /// <summary>
    /// Makes the age infinite, and so the light 0, until the first event.
    /// </summary>
    private double m_Start = double.NegativeInfinity;

    protected override void Listen(GameManager race) => race.LightningOccured += OnLightningOccured;

    protected override void Show(GameManager race)
    {
        var age = (float)(Clock.Now - m_Start);
        // The first stroke falls from 1 to about 0.06 in 0.2 seconds, then the second starts at
        // 0.8.
        var light = age < SecondStroke ? MathF.Exp(-14 * age) : 0.8f * MathF.Exp(-5 * (age - SecondStroke));
        Surroundings.Flash = age < Seconds ? light * (1 - Maths.Smooth(age / Seconds)) : 0;
    }

    /// <summary>
    /// The surroundings would otherwise keep the last brightness.
    /// </summary>
    protected override void OnDisabled() => Surroundings.Flash = 0;

    private void OnLightningOccured() => m_Start = Clock.Now;
}
