/*
 * PrepareStages creates the map, its sky and the objects that follow the car, then copies the
 * stage prefabs into Stages, one StageLength apart. HandleGround keeps the road going from there
 * by setting the backmost stage down in front. Both go through MakeFrontmostStage, which records
 * the stage in mFrontmostStage; its position tells HandleGround when to act. Without a car or a
 * frontmost stage HandleGround does nothing.
 */
using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Core;
using Duneshift.Game.Maps;

namespace Duneshift.Game.Race;

/// <summary>The road: a ring of stages of which the last one is always moved ahead of the player.</summary>
public sealed partial class GameManager
{
    private SceneObject? mFrontmostStage;
    /// <summary>
    /// Far clip for cameras on any quality but Lowest; 250 stays if the map has no info.
    /// </summary>
    private int m_AndroidFarClip = 250;

    public Map? Map { get; internal set; }

    public List<MapStage> Stages { get; } = [];

    /// <summary>The sum of all moves of the world.</summary>
    public float WorldOrigin { get; private set; }

    /// <summary>Builds the map with its sky and stages, once, before the race.</summary>
    public void PrepareStages()
    {
        Map = CreateMap();
        if (Map == null) return;
        if (MapRepository.Instance.GetMapInfo(MapName) is { } info)
            (m_Score.Factor, m_AndroidFarClip) = (info.ScoreFactor, info.AndroidFarClip);

        Object.Scene!.Add(Map.Object);
        PrepareSky(Map);
        // Both must exist before the weather, seasonal settings and runtime shaders below, which
        // each take one of them.
        MovingWithUser = Object.Scene.Add("MovingWithUser");
        MovingWithUserOnlyZ = Object.Scene.Add("MovingWithUserOnlyZ");
        var resources = ResourceManager.Instance;
        if (QualityManager.Instance.QualityLevel == Quality.High)
            resources.GameResources.CarReflectionProbePrefab?.Copy(MovingWithUser);
        PrepareWeather(MovingWithUserOnlyZ);
        Map.ApplySeasonalSettings(Season, DayStatus, MovingWithUser);
        resources.ApplyRuntimeShaders(MovingWithUser);

        var emissive = DayStatus == DayStatus.Night ? Map.GetSeasonalEmissiveMaterials(Season) : [];
        for (var i = 0; i < Map.StagePrefabs.Length; i++) CreateStage(Map, i, emissive);
    }

    /// <summary>Moves the last stage ahead of the player once the player is near the road's end.</summary>
    public void HandleGround()
    {
        if (UserCar == null || !mFrontmostStage.Exists()) return;
        // The start of the stretch under the car. With a StageLength of 100, z 250 gives 200; a
        // frontmost stage at 200 lies below 205, so the backmost goes to 300. Floor also suits
        // negative z after a world shift: -50 gives -100, not 0.
        var reached = MathF.Floor(UserCar.Object.Position.Z / StageLength) * StageLength;
        if (mFrontmostStage.Position.Z >= reached + 5) return;
        if (GetBackmostStage() is { } stage) MakeFrontmostStage(stage, reached + StageLength);
    }

    public SceneObject? GetBackmostStage()
    {
        SceneObject? backmost = null;
        foreach (var stage in Stages)
            if (backmost == null || stage.Object.Position.Z < backmost.Position.Z) backmost = stage.Object;
        return backmost;
    }

    public void MakeFrontmostStage(SceneObject stage, float z)
    {
        // Apply takes an offset, hence the difference. The caller must pass a z beyond the other
        // stages, as nothing here checks it.
        WorldShift.Apply(stage, new Vector3(0, 0, z) - stage.Position);
        mFrontmostStage = stage;
    }

    /// <summary>Lets a 1v1 race start on the same stage for both players.</summary>
    public void ReorderStages(int startIndex)
    {
        // A copy, since Stages is overwritten while it is read. Four stages with startIndex 2 come
        // out as 2, 3, 0, 1; startIndex must not be negative.
        MapStage[] stages = [.. Stages];
        for (var i = 0; i < stages.Length; i++)
        {
            Stages[i] = stages[(startIndex + i) % stages.Length];
            MakeFrontmostStage(Stages[i].Object, FirstStagePos + i * StageLength);
        }
    }

    private static Map? CreateMap()
    {
        if (IsChallenge) MapName = CurrentChallengeModeLevel.MapId;
        if (MapRepository.Instance.CreateMap(MapName) is { } map) return map;
        Log.Warning($"Map not found:{MapName}!! Falling back to default map!");
        // MapName must name the map really used, because PrepareStages and CreateStage look up its
        // info by it.
        MapName = MapRepository.DefaultMap;
        var fallback = MapRepository.Instance.CreateMap(MapName);
        if (fallback == null) Log.Error("Map not found!!!");
        return fallback;
    }

    private void CreateStage(Map map, int index, List<string> emissive)
    {
        var instance = map.StagePrefabs[index].Copy(map.Object);
        if (instance.Get<MapStage>() is not { } stage)
        {
            Log.Error($"MapStage component is missing: {instance.Name}");
            return;
        }

        map.ApplySeasonalMaterials(instance, Season, emissive);
        map.ApplyParticleSystemMaterials(instance);
        if (stage.NightObjects.Exists()) stage.NightObjects.Active = DayStatus == DayStatus.Night;
        if (MapRepository.Instance.GetMapInfo(MapName) is { } info)
        {
            stage.SeasonProbs = info.SeasonProbs;
            // Stages beyond the end of the list keep the weather of their prefab.
            if (index < info.WeatherConditionProbs.Count) stage.WeatherCondition = info.WeatherConditionProbs[index];
        }

        Stages.Add(stage);
        MakeFrontmostStage(instance, FirstStagePos + index * StageLength);
    }
}
