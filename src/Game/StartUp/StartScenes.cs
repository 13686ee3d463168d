/*
 * Registers the builders of the consent and intro scenes, which other code then loads by name, so
 * Register has to run first. Both builders call AddDunes for the same sky, model and gliding
 * camera, and add their own canvas on top. The dunes' pack stays loaded between the two scenes and
 * is released on entering any other.
 */
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.StartUp;

/// <summary>The scenes before the first race or garage. Both show the dunes at dusk.</summary>
public static class StartScenes
{
    /// <summary>
    /// Shares its name with the canvas class. "new Consent()" below still finds the class, because
    /// only a type can stand there.
    /// </summary>
    public const string Consent = "consent";

    public const string Intro = "intro";

    private const string DunesPack = "dunes";

    private const float GlideSeconds = 40;

    public static void Register()
    {
        // They aren't shown again before the next start.
        SceneLoader.SceneChanged += name =>
        {
            // Going from consent to intro keeps the pack, so the dunes needn't be loaded again.
            if (name is not (Consent or Intro)) PackLibrary.Unload(DunesPack);
        };
        SceneLoader.Register(Consent, scene =>
        {
            // The intro scene doesn't add this, so the consent scene has to come first even for
            // players who have agreed.
            scene.Add("MainInitializer").Add<MainInitializer>();
            AddDunes(scene);
            scene.Add(new Consent().Object);
        });
        SceneLoader.Register(Intro, scene =>
        {
            AddDunes(scene);
            scene.Add("Music").Add<Music>(ChooseMusic);
            scene.Add(new Intro().Object);
        });
    }

    /// <summary>The second time it begins with its brightest chord: the answer to a player who has agreed.</summary>
    public static void ChooseMusic(Music music) => (music.Piece, music.Sections) = ("Intro", 2);

    private static void AddDunes(Scene scene)
    {
        Surroundings.Current = Dusk();
        // Without the pack the scene still works, only with no dunes in it.
        if (PackLibrary.Load(DunesPack) is { } pack) scene.Add(pack.Model("Dunes").Copy());
        var eye = scene.Add("Camera");
        eye.SetPlace(new Vector3(-6, 22, 4), Maths.Euler(-1.5f, 0, 0));
        eye.Add<Camera>(camera => (camera.FieldOfView, camera.Far) = (38, 900));
        // About 33 units in 40 seconds, slightly downwards. Each scene starts the glide from the
        // beginning.
        eye.MoveTo(new Vector3(14, 18, 30), GlideSeconds);
    }

    /// <summary>
    /// The sun's direction is only about 6 degrees off the horizontal: 0.1 of a length of 0.98
    /// before it is normalised.
    /// </summary>
    private static Surroundings Dusk() => new()
    {
        SunDirection = Vector3.Normalize(new Vector3(0.3f, 0.1f, 0.93f)),
        SunColor = new Vector3(3.6f, 1.75f, 0.8f),
        Zenith = new Vector3(0.07f, 0.07f, 0.2f),
        MiddleSky = new Vector3(0.3f, 0.19f, 0.32f),
        Horizon = new Vector3(0.95f, 0.5f, 0.27f),
        HorizonAtSun = new Vector3(1.7f, 0.85f, 0.36f),
        SunGlow = new Vector3(0.9f, 0.42f, 0.16f),
        CloudLit = new Vector3(1.25f, 0.62f, 0.42f),
        CloudDark = new Vector3(0.3f, 0.2f, 0.28f),
        Clouds = 0.35f,
        HeapedClouds = 0,
        Skyline = Skyline.Mesas,
        SkylineColor = new Vector3(0.3f, 0.13f, 0.08f),
        GroundColor = new Vector3(0.4f, 0.2f, 0.1f),
        FogDensity = 0.0024f,
        Exposure = 1.1f,
    };
}
