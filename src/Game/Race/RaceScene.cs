using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race;

/// <summary>Puts the race scene together.</summary>
public static class RaceScene
{
    public const string CoursePack = "course";

    /// <summary>Milliseconds of a frame.</summary>
    private const int MostWait = 4;

    public static void Register() => SceneLoader.Register(GameManager.RaceSceneName, Build);

    /// <summary>Opens the packs beside the game, so that a loading screen keeps moving meanwhile.</summary>
    private static IEnumerable<float> Build(Scene scene)
    {
        SetCollisions();
        GameManager.UpdateEnvironmentByLevel();
        // By and by every road that was delivered is ready, and a race needs one of them.
        MapRepository.Instance.UnloadMaps(GameManager.MapName);
        string[] packs = [GameManager.MapName.ToLowerInvariant(), RaceContext.CarName.ToLowerInvariant(), CoursePack];
        LetGoOfOthers(packs);
        var readings = Array.ConvertAll(packs, pack => Task.Run(() => PackLibrary.Load(pack)));
        // Writing a result for the first time takes so long that the finish would begin with a jerk.
        _ = Task.Run(() => ContractJson.Write(new UpdateScoreParams()));
        while (!Task.WaitAll(readings, MostWait)) yield return readings.Count(reading => reading.IsCompleted) / (packs.Length + 2f);

        // The race only copies the road's model. Reading it takes long, so the loading screen is drawn before and after it. The rest of
        // the bar stands for the first picture of the road, which takes longest.
        _ = MapRepository.Instance.GetMapInfo(GameManager.MapName)?.Prefab;
        yield return (packs.Length + 1) / (packs.Length + 2f);

        scene.Add("Race").Add<GameManager>(race =>
        {
            AddCameras(scene, race.Cameras);
            race.Sounds.Create(scene);
            AddCourse(scene, race.Course);
        });
        scene.Add(new IngameUI().Object);
    }

    /// <summary>Unloads the cars of the garage and the roads of earlier races, which take as much memory as this race.</summary>
    private static void LetGoOfOthers(string[] needed)
    {
        var roads = MapRepository.Instance.MapList.Select(map => map.PackName);
        var cars = VehicleRepository.Instance.CarList.Select(car => car.PackName);
        foreach (var pack in roads.Concat(cars).Except(needed))
            if (PackLibrary.IsShipped(pack)) PackLibrary.Unload(pack);
    }

    /// <summary>Who can touch whom on the road.</summary>
    private static void SetCollisions()
    {
        CollisionLayers.SetOnly(GameManager.LayerNetworkCar, GameManager.LayerCarAI);
        CollisionLayers.SetOnly(GameManager.LayerNear, GameManager.LayerUserCar);
        CollisionLayers.SetOnly(GameManager.LayerPickupItem, GameManager.LayerUserCar);
        CollisionLayers.SetOnly(GameManager.LayerObstacle, GameManager.LayerUserCar);
        CollisionLayers.SetOnly(GameManager.LayerSideBarrier, GameManager.LayerUserCar);
    }

    private static void AddCameras(Scene scene, RaceCameras cameras)
    {
        cameras.Main = AddCamera(scene, "MainCamera");
        cameras.Main.Object.Add<CameraRig>();

        var crash = AddCamera(scene, "CrashCam");
        // It is thrown out of the car, which would be seen from behind before it is back where the road is free.
        crash.Layers = ~GameCar.OwnLayers;
        cameras.Crash = crash.Object;
        cameras.Crash.Active = false;

        cameras.Start = scene.Add("RaceStartVCam").Add<VirtualCamera>();
        cameras.OpponentStart = scene.Add("RaceStartVCam2").Add<VirtualCamera>();
    }

    private static Camera AddCamera(Scene scene, string name)
    {
        var place = scene.Add(name);
        place.Add<SoundListener>();
        return place.Add<Camera>();
    }

    private static void AddCourse(Scene scene, Course course)
    {
        if (PackLibrary.Load(CoursePack) is not { } pack) return;
        course.FinishLine = Add(scene, pack, "FinishLine");
        course.CheckPoint = Add(scene, pack, "CheckPoint");
        course.TimePickupTemplate = pack.Model("TimePickup");
        for (var i = 0; pack.Has($"Obstacle{i}.glb"); i++) course.ObstacleTemplates.Add(pack.Model($"Obstacle{i}"));
    }

    private static SceneObject Add(Scene scene, Pack pack, string name)
    {
        var place = scene.Add(pack.Model(name).Copy());
        place.Active = false;
        return place;
    }
}
