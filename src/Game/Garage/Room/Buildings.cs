/*
 * Keeps a list of the registered buildings and applies a quality level to their lights, objects
 * and materials. Follow sets the global picture level first, then goes through the list, skipping
 * whatever no longer exists.
 */
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Garage;

/// <summary>Adapts the rooms to the graphics quality.</summary>
public sealed class Buildings
{
    private const string MatKeyword = "_GLOSSYREFLECTIONS_OFF";
    private static readonly PropertyId m_GlossyReflections = "_GlossyReflections";

    private readonly List<BuildingSettings> m_Buildings = [];

    public void Add(BuildingSettings building)
    {
        // A second Add of the same building ends here, without initialising the quality again.
        if (m_Buildings.Contains(building)) return;
        m_Buildings.Add(building);
        QualityManager.Instance.InitQualityLevel();
    }

    public void Remove(BuildingSettings building) => m_Buildings.Remove(building);

    public void Follow(Quality quality)
    {
        PictureQuality.Level = (int)quality;
        foreach (var building in m_Buildings)
        {
            if (!building.Exists()) continue;
            foreach (var light in building.ReflectionProbes)
                if (light.Exists()) light.FollowsWalls = quality == Quality.High;
            foreach (var thing in building.QualityObjects)
                if (thing.Exists()) thing.Active = quality > Quality.Lowest;
            foreach (var material in building.QualityMaterials) SetMaterialQuality(quality, material);
            // The floor's threshold is lower than that of the other materials: a level above
            // Lowest but below Medium is passed as High, so the floor is glossy while they stay
            // matt.
            SetMaterialQuality(quality > Quality.Lowest ? Quality.High : Quality.Lowest, building.GroundMaterial);
        }
    }

    public static void SetMaterialQuality(Quality quality, Material? material)
    {
        if (material == null) return;
        var isGlossy = quality >= Quality.Medium;
        // The keyword turns reflections off, so it takes the opposite of the property's value.
        material.Switch(MatKeyword, !isGlossy).Set(m_GlossyReflections, isGlossy ? 1 : 0);
    }
}
