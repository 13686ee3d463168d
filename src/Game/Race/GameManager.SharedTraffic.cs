using Duneshift.Engine;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Core;
using Duneshift.Game.Online;
using Duneshift.Game.Vehicles.Traffic;

namespace Duneshift.Game.Race;

/// <summary>
/// The traffic of a 1v1 race. Both players drive through the same cars: one makes up the list, and whoever leaves a car
/// behind finds it again 2 km further on, at the same place as the other one does.
/// </summary>
public sealed partial class GameManager
{
    private const float SharedTrafficCycle = 2000;

    private readonly Dictionary<CarAI, float> mCarInitialPositions = [];
    private readonly Dictionary<CarAI, int> mCarCycles = [];

    /// <summary>The opponent hit something on the road.</summary>
    public event Action? OpponentCrashed;

    /// <summary>Every type as often as any other, and never in an order that one could learn.</summary>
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

    public float WhereShouldTheCarBeSpawnedAt(CarAI carAI) =>
        mCarInitialPositions[carAI] + SharedTrafficCycle * mCarCycles[carAI];

    /// <summary>Makes up the traffic, of types that the opponent has too: pairs of neighbours at even distances.</summary>
    public MultiplayerTrafficInfo GenerateSharedTraffic(TrafficDensity density, IReadOnlyCollection<string> opponentTrafficPacks)
    {
        var cars = VehicleRepository.Instance;
        var settings = Config.Instance.GetTrafficDensitySettings().GetDensity(density);
        var shared = cars.AiCarRepository.Where(type => opponentTrafficPacks.Contains(cars.GetTrafficPackName(type))).ToList();
        var types = CreateShuffledTypeList(settings.MultiplayerVehicleCount, shared);
        m_TrafficCarsAI.Name = $"TrafficSent_{types.Count}";

        var info = new MultiplayerTrafficInfo();
        var (z, lane) = (UserCar!.Position.Z, 0);
        for (var i = 0; i < types.Count; i++)
        {
            if (i % 2 == 0)
            {
                lane = Chance.Range(0, Map!.Lanes.Count);
                z += settings.MultiplayerSeparationParam;
            }
            else
            {
                lane = (lane + 1) % Map!.Lanes.Count;
            }

            if (cars.CrateAiCar(types[i]) is not { } car) continue;
            AddSharedCar(car, mCarsList.Count, lane, z);
            info.Vehicles.Add(new MultiplayerTrafficVehicle((ushort)types[i], (byte)car.Size, (byte)lane, z));
        }

        return info;
    }

    /// <summary>Builds the traffic that the other player has made up.</summary>
    public void GenerateReceivedTraffic(MultiplayerTrafficInfo info)
    {
        const int sizes = 6;
        const int mediumSize = 2;
        m_TrafficCarsAI.Name = $"TrafficReceived_{info.Vehicles.Count}";
        for (var i = 0; i < info.Vehicles.Count; i++)
        {
            var record = info.Vehicles[i];
            // The list comes from another player's device.
            if (record.LaneIndex >= Map!.Lanes.Count || !float.IsFinite(record.PositionZ)) continue;
            var size = record.VehicleSize < sizes ? record.VehicleSize : mediumSize;
            if (VehicleRepository.Instance.CrateAiCarWithSizeIfNotFound(record.VehicleId, size) is { } car)
                AddSharedCar(car, i, record.LaneIndex, record.PositionZ);
        }
    }

    /// <summary>The opponent hit this car of the list: it reacts here too.</summary>
    public void HitAICarRemote(int index)
    {
        if (index >= 0 && index < mCarsList.Count) mCarsList[index].Hit(horizontal: false);
        OpponentCrashed?.Invoke();
    }

    private void AddSharedCar(CarAI car, int instanceId, int lane, float z)
    {
        var x = Map!.Lanes[lane];
        AddToPool(car, instanceId, x - 1, x + 1);
        car.Position = new Vector3(x, TrafficHeight, z);
        car.CurrentLaneIndex = lane;
        mCarInitialPositions[car] = z;
        mCarCycles[car] = 0;
    }

    /// <summary>Every frame of a 1v1 race: whoever was left behind comes back ahead.</summary>
    private void HandleAIMultiplayer()
    {
        if (RaceState != EnRaceState.Running) return;
        while (FindInactiveCar() is { } car)
        {
            mCarCycles[car]++;
            car.ResetActivateCar(car.CurrentLaneIndex, WhereShouldTheCarBeSpawnedAt(car));
        }
    }
}
