using Duneshift.Engine.Hosting;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Race;
using Duneshift.Game.Vehicles;

namespace Duneshift.Harness;

/// <summary>A single car from the catalogue on an endless plain, in a running race.</summary>
public sealed class TestDrive
{
    public TestDrive(string car = "Prius")
    {
        Host = new GameHost(seed: 1);
        Race = StartBareRace();
        Car = CreateCar(car);
        Drivetrain = Car.VehicleControl!;
        Host.Step();
    }

    public GameHost Host { get; }

    public GameManager Race { get; }

    public GameCar Car { get; }

    public VehicleControl Drivetrain { get; }

    /// <summary>Advances the game, with the same input in every frame.</summary>
    public void Drive(float seconds, Action<GameCar>? command = null)
    {
        for (var frame = 0; frame < seconds * 60; frame++)
        {
            command?.Invoke(Car);
            Host.Step();
        }
    }

    /// <summary>A running race without road, player or traffic, since there is no content.</summary>
    public static GameManager StartBareRace()
    {
        PackLibrary.Folder = "";
        var race = Scene.Current.Add("Race").Add<GameManager>();
        race.ResumeGame();
        return race;
    }

    private static GameCar CreateCar(string name)
    {
        var place = new SceneObject(name) { Layer = GameManager.LayerUserCar };
        var body = new SceneObject("Body", place);
        place.Add<Body>(b => b.Mass = 1000);
        var box = place.Add<BoxCollider>(b => (b.Center, b.Size) = (new Vector3(0, 0.7f, 0), new Vector3(1.8f, 1.2f, 4.4f)));
        var drivetrain = place.Add<VehicleControl>(v => v.Body = body);
        var car = place.Add<GameCar>(c => c.Collider = box);
        car.GearHandAtSteeringWheelParent = new SceneObject("Wheel", body) { LocalPosition = new Vector3(0.2f, 0.8f, 1) };
        car.GearHandAtSteeringLeverParent = new SceneObject("Lever", body) { LocalPosition = new Vector3(0.4f, 0.6f, 0.8f) };
        car.GearHandTarget = new SceneObject("Hand", car.GearHandAtSteeringWheelParent);
        car.InterriorCamera = new SceneObject("Eye", body) { LocalPosition = new Vector3(-0.4f, 1.1f, 0) };
        Scene.Current.Add(place);
        drivetrain.ApplyCatalogData(CatalogueCars.ToItem(CatalogueCars.Named(name)));
        return car;
    }
}
