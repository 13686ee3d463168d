using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Game.Race;

namespace Duneshift.Game.Garage;

/// <summary>Creates the garage's scene: cameras, menus, and one of two rooms.</summary>
public static class GarageScene
{
    public const string Name = GameManager.GarageSceneName;
    public const string PlayerGarage = "playergarage";
    public const string Dealer = "dealer";

    private const string GaragePack = "garage";
    private const string DealerPack = "dealer";

    /// <summary>The view distance: nothing is farther away than the views behind the windows.</summary>
    private const float FarthestView = 60;

    public static void Register()
    {
        // The rooms take more memory than a road, which a race needs for itself.
        SceneLoader.SceneChanged += name =>
        {
            if (name != GameManager.RaceSceneName) return;
            PackLibrary.Unload(GaragePack);
            PackLibrary.Unload(DealerPack);
        };
        SceneLoader.Register(Name, Build);
        SceneLoader.Register(PlayerGarage, scene => AddRoom(scene, GaragePack, "Garage"));
        SceneLoader.Register(Dealer, scene => AddRoom(scene, DealerPack, "Dealer"));
    }

    /// <summary>Opens the packs one by one, so that a loading screen keeps moving meanwhile.</summary>
    private static IEnumerable<float> Build(Scene scene)
    {
        string[] packs = [GaragePack, Registry.CurrentCar.ToLowerInvariant()];
        for (var i = 0; i < packs.Length; i++)
        {
            PackLibrary.Load(packs[i]);
            yield return (i + 1f) / (packs.Length + 1);
        }

        scene.Add("Garage").Add<GarageManager>(garage => AddCameras(scene, garage.Cameras));
        scene.Add(new IngarageUI().Object);
        yield return 1;
    }

    private static void AddCameras(Scene scene, GarageCameras cameras)
    {
        var eye = scene.Add("MainCamera");
        eye.Add<SoundListener>();
        cameras.Main = eye.Add<Camera>(camera => (camera.Near, camera.Far) = (0.1f, FarthestView));
        cameras.BrainCam = eye.Add<CameraRig>();
        cameras.CarOrbitCam = AddView("CarOrbitCam", 50);
        cameras.CarInsideCam = AddView("CarInsideCam", 62);
        cameras.CharacterCustomizationHelmetCam = AddView("HelmetCam", 22);
        cameras.CharacterCustomizationSuitCam = AddView("SuitCam", 22);
        cameras.CharacterCustomizationGloveCam = AddView("GloveCam", 22);

        VirtualCamera AddView(string name, float fieldOfView) => scene.Add(name).Add<VirtualCamera>(
            view => (view.FieldOfView, view.Near, view.Far) = (fieldOfView, 0.1f, FarthestView));
    }

    private static void AddRoom(Scene scene, string pack, string model)
    {
        if (PackLibrary.Load(pack) is { } room) scene.Add(room.Model(model).Copy());
    }
}
