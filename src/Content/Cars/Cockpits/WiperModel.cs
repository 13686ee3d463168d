/*
 * Builds the model of the wipers and the weather on the windscreen, placed by points and normals
 * of the car's body. Build adds two wipers, then the rain and snow, and last an animator whose
 * clip turns both wipers together. Other parts are found by name: the clip's joints follow the
 * path from the model to each wiper, and each blade names the rain object, so a changed name has
 * to be changed in both places. The particle sources start inactive and don't play by themselves.
 */
using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Modelling;
using Duneshift.Engine;
using Duneshift.Engine.Animation;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Cars.Cockpits;

/// <summary>Two wipers on the windscreen of one car, with the rain and snow that fall there.</summary>
internal static class WiperModel
{
    private const float Clearance = 0.02f;
    private const float SweepAngle = 82;
    /// <summary>
    /// One way only. The looping clip lasts twice as long, 1.24 seconds.
    /// </summary>
    private const float SweepSeconds = 0.62f;

    public static SceneObject Build(CarDesign design, Bodywork body)
    {
        var model = new SceneObject("Wiper");
        var wipers = new SceneObject("Wipers", model);
        var half = design.Shape.HalfWidth;
        // The lengths are fitted to the feet: -0.68 + 0.66 = -0.02, so the first blade at rest
        // ends where the second one starts.
        AddWiper("Wiper_01", wipers, design, body, -0.68f * half, 0.66f * half);
        AddWiper("Wiper_02", wipers, design, body, -0.02f * half, 0.62f * half);
        AddWeather(model, design, body);
        model.Add<Animator>(animator => animator.States = [new AnimationState { Name = "Wipe", Clip = Sweep() }]);
        model.SetLayerBelow(CarModel.PlayerLayer);
        return model;
    }

    private static void AddWiper(string name, SceneObject wipers, CarDesign design, Bodywork body, float x, float length)
    {
        var foot = body.WiperRest(x);
        // Becomes the wiper's z axis, so that a turn around z moves the blade along the glass and
        // not into it. The foot is the pivot, as it is the wiper's origin.
        var normal = body.Normal(foot);
        var wiper = new SceneObject(name, wipers)
        {
            LocalPosition = foot + normal * Clearance, LocalRotation = Maths.LookRotation(normal, Vector3.UnitY),
        };
        var draft = new MeshDraft();
        // The arm, which reaches half-way and lies further from the glass than the blade that
        // follows.
        draft.Tube(0.008f, 6, CarFinishes.Trim, new Vector3(0, 0, 0.01f), new Vector3(length * 0.5f, 0.012f, 0.012f));
        draft.Tube(0.006f, 5, CarFinishes.Trim, new Vector3(length * 0.12f, 0.012f, 0), new Vector3(length, 0.012f, 0));
        draft.Place("Blade", wiper);
        wiper.Describe("WiperBlade", new { Length = length, Drops = "RainParticles" });
        AddSplash("WiperWater", wiper, length, new Vector4(0.8f, 0.85f, 0.9f, 0.5f), 0.006f, 3);
        // Snow comes off in larger and slower pieces than water.
        AddSplash("WiperSnow", wiper, length, new Vector4(1, 1, 1, 0.5f), 0.014f, 1);
    }

    /// <summary>The water that a blade throws off.</summary>
    private static void AddSplash(string name, SceneObject wiper, float length, Vector4 color, float size, float speed)
    {
        var splash = new SceneObject(name, wiper)
        {
            Active = false, LocalPosition = new Vector3(length * 0.6f, 0.02f, 0.01f), LocalRotation = Maths.Euler(-90, 0, 0),
        };
        splash.Add<ParticleSource>(drops =>
        {
            // With a life of 0.16, about 10 drops exist at once, well within the limit of 30.
            drops.Rate = 60;
            drops.Life = 0.16f;
            drops.Speed = speed;
            drops.Spread = 25;
            drops.Area = new Vector3(length * 0.7f, 0, 0);
            drops.Gravity = 1;
            drops.StartSize = drops.EndSize = size;
            drops.Color = color;
            drops.MostParticles = 30;
            drops.PlaysAtStart = false;
            // Otherwise the car would drive into them, and they would cross the cabin.
            drops.FollowsObject = true;
        });
    }

    private static void AddWeather(SceneObject model, CarDesign design, Bodywork body)
    {
        var shape = design.Shape;
        // Half-way between cowl and roof on the car's centre line, which is the middle of the
        // windscreen.
        var middle = body.OnNose(0, (shape.CowlHeight + shape.Height) / 2);
        var normal = body.Normal(middle);
        // The pane leans, so it is longer than its height, hence the factor of 1.6. The width is
        // three quarters of the car's.
        var pane = new Vector3(shape.HalfWidth * 1.5f, (shape.Height - shape.CowlHeight) * 1.6f, 0.01f);
        var rain = Add("RainParticles");
        AddDrops(rain, 170, 2.2f, 0.012f, new Vector4(2, 2.1f, 2.2f, 0.5f), 0.08f, RainDrop.Picture);
        // A child of the rain, so it shares its place and direction. These drops are fewer but
        // faster: they cover 0.9 * 0.35 = 0.32 in their life, the resting ones 2.2 * 0.08 = 0.18.
        AddDrops(new SceneObject("Running", rain), 34, 0.9f, 0.055f, new Vector4(2, 2.1f, 2.2f, 0.5f), 0.35f, RainDrop.Running);
        AddDrops(Add("SnowParticles"), 90, 1.6f, 0.014f, new Vector4(1, 1, 1, 0.5f), 0.12f, null);

        // Forward points up the pane, the direction in which the wind drives the drops.
        SceneObject Add(string name) => new(name, model)
        {
            Active = false, LocalPosition = middle + normal * 0.015f,
            LocalRotation = Maths.LookRotation(normal, Vector3.UnitY) * Maths.Euler(-90, 0, 0),
        };

        void AddDrops(SceneObject place, float rate, float life, float size, Vector4 color, float speed, Texture? picture) =>
            place.Add<ParticleSource>(drops =>
            {
                drops.Rate = rate;
                drops.Life = life;
                drops.Speed = speed;
                drops.Spread = 12;
                // The source is turned by 90 degrees around x, so its y points through the glass
                // and its z along it. The thin side of the pane therefore comes second.
                drops.Area = new Vector3(pane.X, pane.Z, pane.Y);
                drops.StartSize = size;
                drops.EndSize = size * 0.6f;
                drops.Color = color;
                drops.Texture = picture;
                drops.FollowsObject = true;
                // Enough for the densest source, the rain, with 170 * 2.2 = 374 drops at once. A
                // higher rate or life needs a higher limit.
                drops.MostParticles = 400;
                drops.PlaysAtStart = false;
            });
    }

    /// <summary>
    /// Out to 82 degrees and back. The first and last turns are equal, so the loop has no jump.
    /// </summary>
    private static AnimationClip Sweep() => new()
    {
        Name = "Wipe",
        Length = SweepSeconds * 2,
        Loops = true,
        Tracks =
        [
            .. ((string[])["Wipers/Wiper_01", "Wipers/Wiper_02"]).Select(joint => new AnimationTrack
            {
                Joint = joint,
                Times = [0, SweepSeconds, SweepSeconds * 2],
                Turns = [Quaternion.Identity, Maths.Euler(0, 0, SweepAngle), Quaternion.Identity],
            }),
        ],
    };
}
