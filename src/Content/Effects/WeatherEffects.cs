/*
 * Builds rain and snow as two layers each: a sparse one near the eye and a dense one in a wider
 * box behind it. AddFall gives the layers their common settings, then lets each caller adjust
 * them. The sparse layers start with a rate of 0 and show nothing until it is raised, while the
 * dense ones have theirs from the start.
 */
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Effects;

/// <summary>Rain and snow around the driver, and drops on glass. All fall along the forward axis.</summary>
internal static class WeatherEffects
{
    /// <summary>A little above the driver's eyes, since much of it would otherwise be below the road.</summary>
    private static readonly Vector3 m_Middle = new(0, 2.4f, 0);

    public static SceneObject Rain()
    {
        var rain = new SceneObject("Rain") { LocalPosition = m_Middle };
        // Attaches the fall speed and full rate as data under this name; the particle sources
        // below don't read them.
        rain.Describe("WeatherFall", new { FallSpeed = 9f, FullRate = 250f });
        // Few thick drops near the eye, a curtain of thin ones behind them.
        AddFall(rain, "Drops", 0, new Vector3(14, 7, 14), source =>
        {
            (source.Life, source.Streak, source.StartSize, source.EndSize) = (0.7f, 0.022f, 0.011f, 0.011f);
            source.Color = new Vector4(1.9f, 2, 2.2f, 0.6f);
            source.MostParticles = 400;
        });
        // 2400 a second for 0.8 seconds make 1920 drops, just under the limit of 2000. Change
        // rate, life and limit together.
        AddFall(rain, "Curtain", 2400, new Vector3(24, 7, 30), source =>
        {
            (source.Life, source.Streak, source.StartSize, source.EndSize) = (0.8f, 0.03f, 0.026f, 0.026f);
            source.Color = new Vector4(1.8f, 1.9f, 2.1f, 0.5f);
            source.MostParticles = 2000;
        });
        return rain;
    }

    public static SceneObject Snow()
    {
        var snow = new SceneObject("Snow") { LocalPosition = m_Middle };
        snow.Describe("WeatherFall", new { FallSpeed = 1.6f, FullRate = 40f });
        AddFall(snow, "Flakes", 0, new Vector3(14, 7, 20), source =>
        {
            (source.Life, source.StartSize, source.EndSize, source.Spread, source.Streak) = (1.6f, 0.045f, 0.045f, 4, 0.011f);
            source.Color = new Vector4(1.6f, 1.65f, 1.75f, 0.9f);
        });
        // The same balance as for the rain: 1700 * 1.2 = 2040 flakes, under the limit of 2200.
        AddFall(snow, "Flurry", 1700, new Vector3(24, 7, 40), source =>
        {
            (source.Life, source.StartSize, source.EndSize, source.Spread, source.Streak) = (1.2f, 0.075f, 0.075f, 2, 0.011f);
            source.Color = new Vector4(1.6f, 1.65f, 1.75f, 0.85f);
            source.MostParticles = 2200;
        });
        return snow;
    }

    /// <summary>
    /// The source follows its object, so the weather stays around whatever the parent is attached
    /// to.
    /// </summary>
    private static void AddFall(SceneObject parent, string name, float rate, Vector3 area, Action<ParticleSource> setUp)
    {
        new SceneObject(name, parent).Add<ParticleSource>(source =>
        {
            (source.Rate, source.Area, source.FollowsObject, source.Spread) = (rate, area, true, 1.5f);
            // Runs last, so that a layer can replace the common values, as the snow does with
            // Spread.
            setUp(source);
        });
    }
}
