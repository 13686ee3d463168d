/*
 * Builds the burst of sparks and glitter for an upgrade: one root with a spark source at each
 * wheel and a glitter source above. All five emit for the same 0.8 seconds, so they start and stop
 * as one show.
 */
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Effects;

/// <summary>Effects for celebrations in the garage.</summary>
internal static class GarageEffects
{
    /// <summary>
    /// Half the size of the area around the car. The wheels sit at x = ±1.1 and z = ±0.65 * 2.1 =
    /// ±1.365.
    /// </summary>
    private const float HalfWidth = 1.1f;
    private const float HalfLength = 2.1f;

    /// <summary>Sparks from the four wheels over the car, with glitter that sinks down around it.</summary>
    public static SceneObject Upgrade()
    {
        var upgrade = new SceneObject("Upgrade");
        foreach (var side in (int[])[-1, 1])
        {
            foreach (var end in (int[])[-1, 1])
            {
                // The turn takes the sign of the side, so left and right mirror each other; -68
                // tilts the jets steeply upwards.
                var wheel = new SceneObject($"Wheel{side}{end}", upgrade)
                {
                    LocalPosition = new Vector3(side * HalfWidth, 0.15f, end * 0.65f * HalfLength),
                    LocalEuler = new Vector3(-68, side * 90, 0),
                };
                // Each wheel gives 40 sparks at once and about 260 * 0.8 = 208 more.
                wheel.Add<ParticleSource>(source =>
                {
                    (source.Burst, source.Rate, source.Duration, source.Life) = (40, 260, 0.8f, 1.1f);
                    (source.Speed, source.Spread, source.Gravity, source.Streak) = (4.8f, 26, 0.9f, 0.05f);
                    (source.StartSize, source.EndSize) = (0.011f, 0.004f);
                    (source.Color, source.IsAdditive) = (new Vector4(7, 2.9f, 0.7f, 1), true);
                });
            }
        }

        // Turned by 90 degrees to face down, so the glitter sinks slowly from a height of 1.9.
        new SceneObject("Glitter", upgrade) { LocalPosition = new Vector3(0, 1.9f, 0), LocalEuler = new Vector3(90, 0, 0) }
            .Add<ParticleSource>(source =>
            {
                (source.Burst, source.Rate, source.Duration, source.Life) = (70, 60, 0.8f, 1.9f);
                (source.Area, source.Speed, source.Spread, source.Gravity) = (new Vector3(2.6f, 4.6f, 0.8f), 0.25f, 80, 0.03f);
                (source.StartSize, source.EndSize) = (0.014f, 0.006f);
                (source.Color, source.IsAdditive) = (new Vector4(7, 3.4f, 1, 1), true);
            });
        return upgrade;
    }
}
