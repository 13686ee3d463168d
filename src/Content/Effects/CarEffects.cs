/*
 * Builds templates of a car's effects as scene objects that carry particle sources, lens flares
 * and, for the sparks, a sound. Each method returns a new, independent tree and keeps no state;
 * smoke and dust share the picture of Puff. Particles leave along the forward axis of their
 * object, so the Euler angles aim them: a negative first angle tilts upwards and 180 in the second
 * turns backwards. Colours above 1 make sparks, flames and lamps glow.
 */
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;

namespace Duneshift.Content.Effects;

/// <summary>Effects of cars: sparks, trails, flames and the glare of their lamps.</summary>
internal static class CarEffects
{
    /// <summary>
    /// Sparks at a corner of the car. They move with it, which would otherwise drive past them before the driver could see any.
    /// </summary>
    public static SceneObject Sparks(Sound scrape)
    {
        // Aimed backwards and 20 degrees upwards.
        var sparks = new SceneObject("Sparks") { LocalEuler = new Vector3(-20, 180, 0) };
        // At 260 a second and a life of 0.5 seconds, about 130 sparks exist at a time, below the
        // limit of 200. Raising the rate or the life beyond that product would hit the limit.
        sparks.Add<ParticleSource>(source =>
        {
            (source.Rate, source.Life, source.Speed, source.Spread, source.Gravity) = (260, 0.5f, 9, 38, 1);
            (source.StartSize, source.EndSize, source.Streak) = (0.022f, 0.008f, 0.035f);
            (source.Color, source.IsAdditive, source.MostParticles, source.FollowsObject) = (new Vector4(9, 4.2f, 1.1f, 1), true, 200, true);
        });
        // The loop runs from the start at volume 0, so it is silent until the volume is raised.
        sparks.Add<SoundSource>(source =>
            (source.Sound, source.Loops, source.PlaysAtOnce, source.Volume) = (scrape, true, true, 0));
        return sparks;
    }

    /// <summary>Sparks and dust over the bonnet. They move with the car, which would otherwise drive past them.</summary>
    public static SceneObject Impact()
    {
        // Tilted to 15 degrees from upright; both children inherit this.
        var impact = new SceneObject("Impact") { LocalEuler = new Vector3(-75, 0, 0) };
        var sparks = new SceneObject("Sparks", impact);
        // A single burst without a steady rate. As PlaysAtStart is false, the source has to be
        // started for each impact.
        sparks.Add<ParticleSource>(source =>
        {
            (source.Burst, source.Rate, source.Duration, source.PlaysAtStart) = (100, 0, 0.1f, false);
            (source.Life, source.Speed, source.Spread, source.Gravity, source.FollowsObject) = (0.45f, 6, 60, 1, true);
            (source.StartSize, source.EndSize, source.Streak) = (0.022f, 0.008f, 0.035f);
            (source.Color, source.IsAdditive, source.Area) = (new Vector4(9, 4.2f, 1.1f, 1), true, new Vector3(1, 0.2f, 0.2f));
        });
        var dust = new SceneObject("Dust", impact);
        // Dust is slower than the sparks, lives longer and grows from 0.3 to 1.9, so it lingers as
        // a faint cloud after they are gone. It has to be started in the same way.
        dust.Add<ParticleSource>(source =>
        {
            (source.Burst, source.Rate, source.Duration, source.PlaysAtStart) = (22, 0, 0.1f, false);
            (source.Life, source.Speed, source.Spread, source.FollowsObject) = (0.7f, 1.6f, 70, true);
            (source.StartSize, source.EndSize, source.Area) = (0.3f, 1.9f, new Vector3(1.4f, 0.3f, 0.2f));
            (source.Color, source.Texture) = (new Vector4(0.8f, 0.78f, 0.74f, 0.16f), Puff.Picture);
        });
        return impact;
    }

    /// <summary>Tyre smoke of a slide, emitted by distance.</summary>
    public static SceneObject Trail()
    {
        var trail = new SceneObject("Trail") { LocalEuler = new Vector3(-70, 180, 0) };
        // With a rate of 0 and 10 puffs per unit of distance, a car at rest leaves no smoke. A
        // puff lives 1.7 seconds, so the limit of 400 is reached at about 23.5 units a second. The
        // slightly negative gravity lets the smoke rise.
        trail.Add<ParticleSource>(source =>
        {
            (source.Rate, source.RateOverDistance, source.Life, source.Speed, source.Spread) = (0, 10, 1.7f, 0.7f, 30);
            (source.StartSize, source.EndSize, source.Gravity) = (0.35f, 2.2f, -0.03f);
            (source.Color, source.Texture, source.MostParticles) = (new Vector4(0.8f, 0.8f, 0.82f, 0.22f), Puff.Picture, 400);
        });
        return trail;
    }

    /// <summary>A flame from the exhaust; that of super nitro is violet and longer.</summary>
    public static SceneObject Nitro(string name, bool isSuper)
    {
        // The name is a parameter because both variants go into one pack under the names of their
        // roots.
        var nitro = new SceneObject(name);
        var back = new SceneObject("Flame", nitro) { LocalEuler = new Vector3(0, 180, 0) };
        // Speed times life gives the length of the flame: 6 * 0.14 = 0.84 normally and 6 * 0.2 =
        // 1.2 for super nitro.
        back.Add<ParticleSource>(source =>
        {
            (source.Rate, source.Life, source.Speed, source.Spread) = (110, isSuper ? 0.2f : 0.14f, 6, 4);
            (source.StartSize, source.EndSize, source.FollowsObject) = (0.13f, 0.03f, true);
            (source.Color, source.IsAdditive) =
                (isSuper ? new Vector4(3.4f, 1.1f, 6, 0.8f) : new Vector4(1, 2.6f, 7, 0.8f), true);
        });
        back.Add<LensFlare>(flare =>
            (flare.Color, flare.Size) = (isSuper ? new Vector3(3, 1, 5) : new Vector3(0.9f, 2.3f, 6), 0.16f));
        // Embers are the same in both variants. They live longer than the flame and spread wider,
        // reaching about 5 * 0.35 = 1.75, so they fly out beyond its tip.
        var embers = new SceneObject("Embers", nitro) { LocalEuler = new Vector3(0, 180, 0) };
        embers.Add<ParticleSource>(source =>
        {
            (source.Rate, source.Life, source.Speed, source.Spread) = (40, 0.35f, 5, 12);
            (source.StartSize, source.EndSize, source.Streak) = (0.014f, 0.005f, 0.02f);
            (source.Color, source.IsAdditive) = (new Vector4(5, 3.2f, 2, 1), true);
        });
        return nitro;
    }

    /// <summary>The glare of the high beam that is flashed at the cars ahead.</summary>
    public static SceneObject FarLight()
    {
        var light = new SceneObject("FarLight");
        light.Add<LensFlare>(flare => (flare.Color, flare.Size, flare.IsDirected) = (new Vector3(9, 8, 6.6f), 0.42f, true));
        return light;
    }

    /// <summary>
    /// A red glare for the rear, far weaker than that of FarLight: 1.25 in its strongest channel
    /// against 9.
    /// </summary>
    public static SceneObject BackLight()
    {
        var light = new SceneObject("BackLight");
        light.Add<LensFlare>(flare => (flare.Color, flare.Size, flare.IsDirected) = (new Vector3(1.25f, 0.005f, 0.02f), 0.3f, true));
        return light;
    }
}
