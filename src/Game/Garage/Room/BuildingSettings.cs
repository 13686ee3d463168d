using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Garage;

/// <summary>The parts of a garage's building that depend on the graphics quality.</summary>
public sealed class BuildingSettings : Component
{
    /// <summary>Reflections follow the room's walls at the highest quality only.</summary>
    public List<RoomLight> ReflectionProbes = [];

    /// <summary>Left out at the lowest quality.</summary>
    public List<SceneObject> QualityObjects = [];

    /// <summary>Materials that reflect the room from medium quality on.</summary>
    public List<Material> QualityMaterials = [];

    /// <summary>The floor, which reflects the room above the lowest quality.</summary>
    public Material? GroundMaterial;

    protected override void OnStarted() => GarageManager.Instance?.AddBuilding(this);

    protected override void OnDestroyed() => GarageManager.Instance?.RemoveBuilding(this);
}
