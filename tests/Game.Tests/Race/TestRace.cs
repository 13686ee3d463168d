using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.Vehicles;
using Duneshift.Game.Vehicles.Traffic;

namespace Duneshift.Game.Tests.Race;

/// <summary>A real race without a window, on an empty road unless asked otherwise.</summary>
internal sealed class TestRace
{
    private readonly int m_ErrorsBefore = Log.Errors;
    private readonly List<int> m_TrafficTypes;
    private readonly bool m_HasInterface;

    public TestRace(Action? describe = null, bool traffic = false, bool withInterface = false, GameHost? host = null)
    {
        m_HasInterface = withInterface;
        Host = host ?? new GameHost(seed: 1);
        m_TrafficTypes = [.. VehicleRepository.Instance.AiCarRepository];
        if (!traffic) VehicleRepository.Instance.AiCarRepository.Clear();
        describe?.Invoke();
        RaceScene.Register();
        // Skip the first seconds, since combos are measured with the program's clock.
        Host.Step(180);
        Restart();
    }

    public GameHost Host { get; }

    public GameManager Race => GameManager.Instance!;

    public GameCar Car => Race.UserCar!;

    public int TrafficOnTheRoad => Traffic.Count();

    public IEnumerable<CarAI> Traffic =>
        Scene.Current.Find($"Traffic_{m_TrafficTypes.Count}")!.Children.Where(car => car.Active).Select(car => car.Get<CarAI>()).OfType<CarAI>();

    public int Errors => Log.Errors - m_ErrorsBefore;

    /// <summary>Loads the scene again, like the pause menu.</summary>
    public void Restart()
    {
        SceneLoader.Load(GameManager.RaceSceneName);
        Host.Step(2);
        // The interface would pause the race for an offer after each crash.
        if (!m_HasInterface) IngameUI.Instance!.Destroy();
    }

    /// <summary>Lets time pass with these commands in every frame.</summary>
    public void Drive(float seconds, Action<GameCar>? commands = null)
    {
        for (var frame = 0; frame < seconds * 60; frame++)
        {
            commands?.Invoke(Car);
            Host.Step();
        }
    }

    /// <summary>Drives at full throttle until a condition is true.</summary>
    public void DriveUntil(Func<bool> condition)
    {
        for (var frame = 0; !condition(); frame++)
        {
            Assert.True(frame < 3600, "It did not happen within a minute.");
            Car.TakeInputThrottle();
            Host.Step();
        }
    }

    /// <summary>Places the car on a lane with a given speed.</summary>
    public void Cruise(float speedKmh, int lane = 2)
    {
        Car.VehicleControl!.ForceSpeedTo(Race.Map!.Lanes[lane], Car.Position.Z, speedKmh);
        Drive(0.1f, car => car.TakeInputThrottle());
    }

    /// <summary>Leaves a traffic car standing on a lane, so many metres ahead of the player.</summary>
    public CarAI Park(int lane, float ahead)
    {
        var car = VehicleRepository.Instance.CrateAiCar(m_TrafficTypes[0])!;
        Scene.Current.Add(car.Object).Position = new Vector3(Race.Map!.Lanes[lane], 0, Car.Position.Z + ahead);
        return car;
    }
}
