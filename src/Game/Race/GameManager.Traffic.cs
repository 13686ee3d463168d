using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Core;
using Duneshift.Game.Vehicles.Traffic;

namespace Duneshift.Game.Race;

/// <summary>
/// The traffic of a race: a pool of cars that are made before the start, put on the road ahead of the player and taken
/// off it behind.
/// </summary>
public sealed partial class GameManager
{
    /// <summary>Tyres just touch the road.</summary>
    public const float TrafficHeight = 0.007767067f;

    private const int MostCarsOnTheRoad = 30;
    private const float DistanceLeftBehind = 50;

    /// <summary>Every traffic car, on the road or not.</summary>
    private readonly List<CarAI> mCarsList = [];

    private SceneObject m_TrafficCarsAI = null!;
    private TrafficDensitySetting m_ChallengeTrafficSettings = new();
    private float mLastAiActivateTime;

    /// <summary>Traffic waits until the player has set off.</summary>
    private bool m_UserTraveled;

    /// <summary>How far along the road each lane is occupied.</summary>
    public List<float> FarthestLanesAIReached { get; } = [];

    /// <summary>A car that waits to be put on the road.</summary>
    public CarAI? FindInactiveCar()
    {
        if (mCarsList.Count == 0) return null;
        for (var i = 0; i < 3; i++)
        {
            var car = mCarsList[Chance.Range(0, mCarsList.Count)];
            if (!car.Object.Active) return car;
        }

        foreach (var car in mCarsList)
            if (!car.Object.Active) return car;
        return null;
    }

    /// <summary>The lane with the most room ahead, and where its next car belongs.</summary>
    public int FindEmptyPosition(out float z)
    {
        var user = UserCar!;
        var lane = FarthestLanesAIReached.GetLowestValueIndex();
        var reached = FarthestLanesAIReached[lane];
        // No car has been in this lane since the world was last moved.
        if (reached == float.MinValue) reached = user.Position.Z;
        z = reached + 20 + SpawnGap(lane);

        var settings = Config.Instance.GetEndlessTrafficSettings();
        if (MathF.Abs(user.Position.Z - z) < settings.MinSpawnCheckDistance) z = user.Position.Z + settings.SpawnCheckMoveDistance;
        return lane;
    }

    public int GetUserLaneIndex() => Map == null || UserCar == null ? 0 : Map.Lanes.GetNearestValueIndex(UserCar.Position.X);

    /// <summary>One car of each type, the first of them on the road already.</summary>
    private void CreateTraffic()
    {
        var types = VehicleRepository.Instance.AiCarRepository;
        m_TrafficCarsAI.Name = $"Traffic_{types.Count}";
        for (var i = 0; i < types.Count; i++)
        {
            if (VehicleRepository.Instance.CrateAiCar(types[i]) is not { } car) continue;
            AddToPool(car, i, Map!.LimitLeft, Map.LimitRight);
            car.Object.Active = false;
        }

        SpawnFirstCars();
    }

    private void SpawnFirstCars()
    {
        var distance = 40f;
        for (var i = 0; i < 5; i++)
        {
            var lane = Chance.Range(0, Map!.Lanes.Count);
            if (FindInactiveCar() is not { } car) continue;
            car.ResetActivateCar(lane, UserCar!.Position.Z + distance);
            distance += 20;
        }
    }

    private void AddToPool(CarAI car, int instanceId, float jailLeft, float jailRight)
    {
        car.Object.SetParent(m_TrafficCarsAI);
        car.SetupMaterial();
        car.InstanceId = instanceId;
        car.JailLeft = jailLeft;
        car.JailRight = jailRight;
        mCarsList.Add(car);
    }

    /// <summary>Puts at most one more car on the road.</summary>
    private void HandleAISinglePlayer()
    {
        const float leastSpeedKmh = 25;
        const float leastSecondsBetween = 0.1f;
        if (RaceState != EnRaceState.Running || UserCar is not { ForwardSpeedKmh: > leastSpeedKmh }) return;
        if (Clock.Now - mLastAiActivateTime <= leastSecondsBetween || CountCarsOnTheRoad() >= MostCarsOnTheRoad) return;
        var lane = FindEmptyPosition(out var z);
        if (FindInactiveCar() is not { } car) return;
        car.ResetActivateCar(lane, z);
        mLastAiActivateTime = (float)Clock.Now;
    }

    private int CountCarsOnTheRoad()
    {
        var count = 0;
        foreach (var car in mCarsList)
            if (car.Object.Active) count++;
        return count;
    }

    /// <summary>Endless roads start wide open and fill up over 20 km.</summary>
    private float SpawnGap(int lane) => SinglePlayerMode switch
    {
        EnSinglePlayerMode.Tutorial => 120,
        EnSinglePlayerMode.Challenge => m_ChallengeTrafficSettings.ChallengeSeparationParam,
        _ => (lane == Map!.Lanes.GetNearestValueIndex(UserCar!.Position.X) ? 50 : 10) + Maths.Lerp(100, 20, UserCar!.DistanceM / 20_000),
    };

    /// <summary>Every frame: lights, and whoever the player has left behind.</summary>
    private void UpdateTraffic()
    {
        foreach (var car in mCarsList)
        {
            if (!car.Object.Active) continue;
            car.HandleUpdate();
            if (UserCar != null && UserCar.Position.Z - car.Position.Z > DistanceLeftBehind) car.Object.Active = false;
        }
    }

    /// <summary>Every physics step of a running race.</summary>
    private void StepTraffic()
    {
        m_UserTraveled |= UserCar is { ForwardSpeedKmh: > 5 };
        foreach (var car in mCarsList)
        {
            if (!car.Object.Active) continue;
            car.CanTravel = m_UserTraveled;
            car.HandleFixedUpdate();
        }
    }
}
