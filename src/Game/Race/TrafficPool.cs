using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Maps;
using Duneshift.Game.Vehicles;
using Duneshift.Game.Vehicles.Traffic;

namespace Duneshift.Game.Race;

/// <summary>
/// The traffic of a race: a pool of cars that are made before the start, put on the road ahead of the player and taken
/// off it behind.
/// </summary>
public sealed class TrafficPool
{
    private const int MostCarsOnTheRoad = 30;

    /// <summary>Metres ahead of the player that stay free of traffic at the start.</summary>
    private const float FreeRoadAtStart = 20;

    /// <summary>Metres that one can see on the most open road.</summary>
    public const float FarthestSight = 250;

    /// <summary>The first challenges, which never close the road.</summary>
    private const int OpenLevels = 8;

    /// <summary>Every traffic car, on the road or not.</summary>
    private readonly List<CarAI> mCarsList = [];

    private readonly SceneObject m_TrafficCarsAI = new("Traffic");
    private TrafficDensitySetting m_ChallengeTrafficSettings = new();
    private OpenLane? m_OpenLane;
    private ClosedRow? m_ClosedRow;
    private float mLastAiActivateTime;

    /// <summary>Traffic waits until the player has set off.</summary>
    private bool m_UserTraveled;

    public IReadOnlyList<CarAI> Cars => mCarsList;

    /// <summary>How far along the road each lane is occupied.</summary>
    public List<float> FarthestLanesAIReached { get; } = [];

    public void Enter(Scene scene) => scene.Add(m_TrafficCarsAI);

    /// <summary>Names the pool's object after the number and kind of cars, for developers.</summary>
    public void Name(string name) => m_TrafficCarsAI.Name = name;

    public void FreeLanes(Map map, GameCar player)
    {
        FarthestLanesAIReached.Clear();
        for (var lane = 0; lane < map.Lanes.Count; lane++) FarthestLanesAIReached.Add(player.Position.Z + FreeRoadAtStart);
        m_ClosedRow = new ClosedRow(map, mCarsList);
    }

    /// <summary>Makes one car of each type, the first of them on the road already.</summary>
    /// <param name="obstacles">Those of a challenge.</param>
    public void Create(Map map, GameCar player, List<SceneObject> obstacles)
    {
        if (GameManager.IsChallenge && GameManager.CurrentChallengeModeLevelIndex < OpenLevels) m_OpenLane = new OpenLane(map, mCarsList, obstacles);
        m_ChallengeTrafficSettings =
            Config.Instance.GetTrafficDensitySettings().GetDensity(GameManager.CurrentChallengeModeLevel.TrafficDensity);
        var types = VehicleRepository.Instance.AiCarRepository;
        Name($"Traffic_{types.Count}");
        for (var i = 0; i < types.Count; i++)
        {
            if (VehicleRepository.Instance.CrateAiCar(types[i]) is not { } car) continue;
            Add(car, i, map.LimitLeft, map.LimitRight);
            car.Object.Active = false;
        }

        SpawnFirstCars(map, player);
    }

    /// <param name="jailLeft">With its counterpart, the strip of road that the car cannot be pushed out of.</param>
    public void Add(CarAI car, int instanceId, float jailLeft, float jailRight)
    {
        car.Object.SetParent(m_TrafficCarsAI);
        car.SetupMaterial();
        car.InstanceId = instanceId;
        car.JailLeft = jailLeft;
        car.JailRight = jailRight;
        mCarsList.Add(car);
    }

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

    /// <summary>Puts at most one more car on the road.</summary>
    public void Spawn(Map map, GameCar player)
    {
        const float leastSpeedKmh = 25;
        const float leastSecondsBetween = 0.1f;
        if (player.ForwardSpeedKmh <= leastSpeedKmh) return;
        if (Clock.Now - mLastAiActivateTime <= leastSecondsBetween || CountCarsOnTheRoad() >= MostCarsOnTheRoad) return;
        if (SpawnNext(map, player)) mLastAiActivateTime = (float)Clock.Now;
    }

    /// <summary>Called in every frame: updates the lights, and removes cars that were left behind.</summary>
    public void Update(GameCar player)
    {
        foreach (var car in mCarsList)
        {
            if (!car.Object.Active) continue;
            car.HandleUpdate();
            if (player.Position.Z - car.Position.Z > CarAI.LeftBehind) car.Object.Active = false;
        }
    }

    /// <summary>Every physics step of a running race.</summary>
    public void Step(GameCar player)
    {
        m_UserTraveled |= player.ForwardSpeedKmh > 5;
        foreach (var car in mCarsList)
        {
            if (!car.Object.Active) continue;
            car.CanTravel = m_UserTraveled;
            car.HandleFixedUpdate();
        }

        m_OpenLane?.Step();
        m_ClosedRow?.Open(player);
    }

    public void Clear()
    {
        foreach (var car in mCarsList) car.Object.Active = false;
    }

    public void Shift(Vector3 offset)
    {
        for (var lane = 0; lane < FarthestLanesAIReached.Count; lane++) FarthestLanesAIReached[lane] = float.MinValue;
        foreach (var car in mCarsList)
        {
            WorldShift.Apply(car.Object, offset);
            car.UpdateFarthestLane();
        }
    }

    private void SpawnFirstCars(Map map, GameCar player)
    {
        var distance = 40f;
        for (var i = 0; i < 5; i++)
        {
            var lane = Chance.Range(0, map.Lanes.Count);
            if (FindInactiveCar() is not { } car) continue;
            car.ResetActivateCar(lane, player.Position.Z + distance);
            distance += 20;
        }

        // Further cars would appear before the eyes of a player who waits for the start.
        while (FarthestLanesAIReached.Min() < player.Position.Z + FarthestSight)
            if (!SpawnNext(map, player)) break;
    }

    private bool SpawnNext(Map map, GameCar player)
    {
        var lane = FindEmptyPosition(map, player, out var z);
        if (FindInactiveCar() is not { } car) return false;
        car.ResetActivateCar(lane, z);
        return true;
    }

    /// <summary>The lane with the most room ahead, and where its next car belongs.</summary>
    private int FindEmptyPosition(Map map, GameCar player, out float z)
    {
        var lane = FarthestLanesAIReached.GetLowestValueIndex();
        var reached = FarthestLanesAIReached[lane];
        // No car has been in this lane since the world was last moved.
        if (reached == float.MinValue) reached = player.Position.Z;
        z = reached + 20 + GetGap(map, player, lane);

        var settings = Config.Instance.GetEndlessTrafficSettings();
        if (MathF.Abs(player.Position.Z - z) < settings.MinSpawnCheckDistance) z = player.Position.Z + settings.SpawnCheckMoveDistance;
        z = m_OpenLane?.FindPlace(lane, z) ?? z;
        return lane;
    }

    /// <summary>Endless roads start wide open and fill up over 20 km.</summary>
    private float GetGap(Map map, GameCar player, int lane) => RaceContext.Kind switch
    {
        RaceKind.Tutorial => 120,
        RaceKind.Challenge => m_ChallengeTrafficSettings.ChallengeSeparationParam,
        _ => (lane == map.Lanes.GetNearestValueIndex(player.Position.X) ? 50 : 10) + Maths.Lerp(100, 20, player.DistanceM / 20_000),
    };

    private int CountCarsOnTheRoad()
    {
        var count = 0;
        foreach (var car in mCarsList)
            if (car.Object.Active) count++;
        return count;
    }
}
