using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Maps;

namespace Duneshift.Game.Race;

/// <summary>The road: a ring of stages of which the last one is always moved ahead of the player.</summary>
public sealed class Road
{
    private SceneObject? mFrontmostStage;

    public Map? Map { get; set; }

    public List<MapStage> Stages { get; } = [];

    /// <summary>The sum of all moves of the world.</summary>
    public float WorldOrigin { get; private set; }

    /// <summary>Puts the map of the race context into the scene, or the default one if that is missing.</summary>
    public Map? CreateMap(Scene scene)
    {
        Map = MapRepository.Instance.CreateMap(GameManager.MapName);
        if (Map == null)
        {
            Log.Warning($"Map not found:{GameManager.MapName}!! Falling back to default map!");
            GameManager.MapName = MapRepository.DefaultMap;
            Map = MapRepository.Instance.CreateMap(GameManager.MapName);
        }

        if (Map == null) Log.Error("Map not found!!!");
        else scene.Add(Map.Object);
        return Map;
    }

    public void CreateStages(Map map)
    {
        var emissive = GameManager.DayStatus == DayStatus.Night ? map.GetSeasonalEmissiveMaterials(GameManager.Season) : [];
        for (var i = 0; i < map.StagePrefabs.Length; i++) CreateStage(map, i, emissive);
    }

    /// <summary>Moves the last stage ahead of the player once the player is near the road's end.</summary>
    public void Extend(float playerZ)
    {
        if (!mFrontmostStage.Exists()) return;
        var reached = MathF.Floor(playerZ / GameManager.StageLength) * GameManager.StageLength;
        if (mFrontmostStage.Position.Z >= reached + 5) return;
        if (GetBackmostStage() is { } stage) MakeFrontmostStage(stage, reached + GameManager.StageLength);
    }

    public SceneObject? GetBackmostStage()
    {
        SceneObject? backmost = null;
        foreach (var stage in Stages)
            if (backmost == null || stage.Object.Position.Z < backmost.Position.Z) backmost = stage.Object;
        return backmost;
    }

    public bool HasRoof(float z)
    {
        foreach (var stage in Stages)
            if (stage.HasRoof(z)) return true;
        return false;
    }

    /// <summary>Lets a 1v1 race start on the same stage for both players.</summary>
    public void ReorderStages(int startIndex)
    {
        MapStage[] stages = [.. Stages];
        for (var i = 0; i < stages.Length; i++)
        {
            Stages[i] = stages[(startIndex + i) % stages.Length];
            MakeFrontmostStage(Stages[i].Object, GameManager.FirstStagePos + i * GameManager.StageLength);
        }
    }

    /// <summary>Better quality shows more of each stage.</summary>
    public void SetLODObjects(Quality quality)
    {
        foreach (var stage in Stages)
        {
            if (stage.Get<StageQuality>() is not { } parts) continue;
            for (var i = 0; i < parts.LodObjects.LODQualityObjects.Count; i++)
                foreach (var part in parts.LodObjects.LODQualityObjects[i].LODObjects)
                    if (part.Exists()) part.Active = i < (int)quality;
        }
    }

    public void Shift(Vector3 offset)
    {
        foreach (var stage in Stages) WorldShift.Apply(stage.Object, offset);
        WorldOrigin += offset.Z;
    }

    private void MakeFrontmostStage(SceneObject stage, float z)
    {
        WorldShift.Apply(stage, new Vector3(0, 0, z) - stage.Position);
        mFrontmostStage = stage;
    }

    private void CreateStage(Map map, int index, List<string> emissive)
    {
        var instance = map.StagePrefabs[index].Copy(map.Object);
        if (instance.Get<MapStage>() is not { } stage)
        {
            Log.Error($"MapStage component is missing: {instance.Name}");
            return;
        }

        map.ApplySeasonalMaterials(instance, GameManager.Season, emissive);
        map.ApplyParticleSystemMaterials(instance);
        var isNight = GameManager.DayStatus == DayStatus.Night;
        if (stage.NightObjects.Exists()) stage.NightObjects.Active = isNight;
        if (stage.DayObjects.Exists()) stage.DayObjects.Active = !isNight;
        if (MapRepository.Instance.GetMapInfo(GameManager.MapName) is { } info)
        {
            stage.SeasonProbs = info.SeasonProbs;
            if (index < info.WeatherConditionProbs.Count) stage.WeatherCondition = info.WeatherConditionProbs[index];
        }

        Stages.Add(stage);
        MakeFrontmostStage(instance, GameManager.FirstStagePos + index * GameManager.StageLength);
    }
}
