using Duneshift.Engine;
using Duneshift.Engine.Packs;
using Duneshift.Game.Backend;
using Duneshift.Game.Vehicles.Traffic;

namespace Duneshift.Game.Catalogues;

public sealed partial class VehicleRepository
{
    /// <summary>The traffic that comes with the game.</summary>
    private const string DefaultTraffic = "trafficDefault";

    private readonly Dictionary<int, CarAI> m_AiReferenceObjects = [];
    private readonly Dictionary<int, string> m_AiTypeToPack = [];
    private readonly List<int> m_AiList = [];
    private readonly List<string> m_AiPacks = [];

    /// <summary>The types of traffic cars, in the order in which they were registered.</summary>
    public List<int> AiCarRepository => m_AiList;

    public List<string> AiPackList => m_AiPacks;

    public string GetTrafficPackName(int typeId) => m_AiTypeToPack.GetValueOrDefault(typeId, "");

    /// <summary>
    /// Registers the traffic packs that the services name. One that isn't on the device yet is downloaded for the next time.
    /// </summary>
    public void LoadTrafficPacks()
    {
        foreach (var name in OnlineServicePF.TrafficBundleList)
            if (!m_AiPacks.Contains(name)) RegisterTraffic(name, AssetManager.GetOrRequestAssetBundle(name));
    }

    public CarAI? CrateAiCar(int typeId)
    {
        if (!m_AiReferenceObjects.TryGetValue(typeId, out var template)) return null;
        return template.Object.Copy(name: $"{template.Object.Name}_{GetTrafficPackName(typeId)}").Get<CarAI>();
    }

    /// <summary>
    /// Creates a traffic car from a list made on another device. A type that is missing here is replaced by one of similar size.
    /// </summary>
    public CarAI? CrateAiCarWithSizeIfNotFound(int typeId, int size)
    {
        if (m_AiReferenceObjects.ContainsKey(typeId)) return CrateAiCar(typeId);
        foreach (var similar in (int[])[size, size + 1, size - 1])
            if (FindMultiplayerAiTypeBySize(similar) is var type and >= 0) return CrateAiCar(type);
        return CrateAiCar(0);
    }

    public int FindMultiplayerAiTypeBySize(int size)
    {
        foreach (var type in m_AiList)
            if (m_AiReferenceObjects[type].Size == size) return type;
        return -1;
    }

    internal void RegisterTraffic(string packName, Pack? pack)
    {
        if (pack == null || !pack.Has("Cars.glb")) return;
        foreach (var car in pack.Model("Cars").GetAllBelow<CarAI>())
            if (car.Object.ActiveInTree) RegisterTrafficCar(packName, car);
    }

    internal void RegisterTrafficCar(string packName, CarAI car)
    {
        if (!m_AiReferenceObjects.TryAdd(car.TypeId, car))
        {
            Log.Error($"DUPLICATE AI ENTRY! {car.TypeId}");
            return;
        }

        m_AiTypeToPack[car.TypeId] = packName;
        m_AiList.Add(car.TypeId);
        if (!m_AiPacks.Contains(packName)) m_AiPacks.Add(packName);
    }
}
