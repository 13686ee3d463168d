using Duneshift.Engine;
using Duneshift.Engine.Time;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Maps;
using Duneshift.Game.Online.Messages;
using Duneshift.Game.Vehicles.Traffic;

namespace Duneshift.Game.Race.Duels;

/// <summary>
/// The traffic of a 1v1 race, which is the same for both players: the leader's game creates the list. Cars left behind reappear 2
/// km further on, at the same place for both.
/// </summary>
public sealed class SharedTraffic(TrafficPool pool)
{
    private const float Cycle = 2000;

    /// <summary>In seconds. A car that is getting going again may still brush others, which is no new crash.</summary>
    private const float CrashSeconds = 2.5f;

    private readonly Dictionary<CarAI, float> mCarInitialPositions = [];
    private readonly Dictionary<CarAI, int> mCarCycles = [];
    private double m_LastCrash = double.NegativeInfinity;

    /// <summary>Raised when the opponent has crashed.</summary>
    public event Action? OpponentCrashed;

    /// <summary>Since the opponent's last crash.</summary>
    public float SecondsSinceCrash => (float)(Clock.Now - m_LastCrash);

    /// <summary>All types equally often, in a random order.</summary>
    public static List<int> CreateShuffledTypeList(int count, List<int> initialList)
    {
        var types = new List<int>(count);
        while (initialList.Count > 0 && types.Count < count)
        {
            var block = initialList.Take(count - types.Count).ToList();
            block.Shuffle();
            types.AddRange(block);
        }

        return types;
    }

    /// <summary>Creates the traffic from types that the opponent has too: pairs of neighbours at equal distances.</summary>
    /// <param name="z">Where the players start.</param>
    /// <param name="opponentTrafficPacks">Their names; others among them do no harm.</param>
    public MultiplayerTrafficInfo Generate(Map map, float z, TrafficDensity density, IReadOnlyList<string> opponentTrafficPacks)
    {
        var cars = VehicleRepository.Instance;
        var settings = Config.Instance.GetTrafficDensitySettings().GetDensity(density);
        var shared = cars.AiCarRepository.Where(type => opponentTrafficPacks.Contains(cars.GetTrafficPackName(type))).ToList();
        var types = CreateShuffledTypeList(settings.MultiplayerVehicleCount, shared);
        pool.Name($"TrafficSent_{types.Count}");

        var info = new MultiplayerTrafficInfo();
        var lane = 0;
        for (var i = 0; i < types.Count; i++)
        {
            if (i % 2 == 0)
            {
                lane = Chance.Range(0, map.Lanes.Count);
                z += settings.MultiplayerSeparationParam;
            }
            else
            {
                lane = (lane + 1) % map.Lanes.Count;
            }

            if (cars.CrateAiCar(types[i]) is not { } car) continue;
            Place(car, pool.Cars.Count, map, lane, z);
            info.Vehicles.Add(new MultiplayerTrafficVehicle((ushort)types[i], (byte)car.Size, (byte)lane, z));
        }

        return info;
    }

    /// <summary>Creates the traffic from the other player's list.</summary>
    public void Receive(Map map, MultiplayerTrafficInfo info)
    {
        const int sizes = 6;
        const int mediumSize = 2;
        pool.Name($"TrafficReceived_{info.Vehicles.Count}");
        for (var i = 0; i < info.Vehicles.Count; i++)
        {
            var record = info.Vehicles[i];
            // The list comes from another player's device.
            if (!float.IsFinite(record.PositionZ)) continue;
            var lane = Math.Min(record.LaneIndex, map.Lanes.Count - 1);
            var size = record.VehicleSize < sizes ? record.VehicleSize : mediumSize;
            if (VehicleRepository.Instance.CrateAiCarWithSizeIfNotFound(record.VehicleId, size) is { } car)
                Place(car, i, map, lane, record.PositionZ);
        }
    }

    /// <summary>
    /// Moves cars that were left behind to the road ahead. In a slow race they have driven on far enough by then that their next place
    /// may be in sight.
    /// </summary>
    /// <param name="player">Where the player is along the road.</param>
    public void Recycle(float player)
    {
        while (pool.FindInactiveCar() is { } car)
        {
            var firstUnseen = (int)MathF.Ceiling((player + TrafficPool.FarthestSight - mCarInitialPositions[car]) / Cycle);
            mCarCycles[car] = Math.Max(mCarCycles[car] + 1, firstUnseen);
            car.ResetActivateCar(car.CurrentLaneIndex, WhereShouldTheCarBeSpawnedAt(car));
        }
    }

    /// <summary>The opponent hit this car of the list: it reacts here too.</summary>
    public void HitAICarRemote(int index)
    {
        // Not every car of the list need be here.
        pool.Cars.FirstOrDefault(car => car.InstanceId == index)?.Hit(horizontal: false);
        if (SecondsSinceCrash < CrashSeconds) return;
        m_LastCrash = Clock.Now;
        OpponentCrashed?.Invoke();
    }

    private float WhereShouldTheCarBeSpawnedAt(CarAI carAI) => mCarInitialPositions[carAI] + Cycle * mCarCycles[carAI];

    private void Place(CarAI car, int instanceId, Map map, int lane, float z)
    {
        var x = map.Lanes[lane];
        pool.Add(car, instanceId, x - 1, x + 1);
        car.Position = new Vector3(x, GameManager.TrafficHeight, z);
        car.CurrentLaneIndex = lane;
        mCarInitialPositions[car] = z;
        mCarCycles[car] = 0;
    }
}
