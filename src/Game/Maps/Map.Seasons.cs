using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Maps;

public sealed partial class Map
{
    /// <summary>Replaces all materials below an object with those of the season; those in the list glow.</summary>
    public void ApplySeasonalMaterials(SceneObject parent, Season season, List<string> emissiveList)
    {
        ResourceManager.ApplySeasonalMaterials(parent, season, emissiveList, GetMaterial);
        if (RaceContext.AssignShaders) ResourceManager.Instance.ApplyRuntimeShaders(parent);
    }

    /// <summary>
    /// Sets the light and atmosphere for the season and time of day, and adds the scenery that moves with the car.
    /// </summary>
    public void ApplySeasonalSettings(Season season, DayStatus dayStatus, SceneObject movingWithUserCarParent)
    {
        foreach (var lights in m_LightParents) lights.Active = false;

        var setting = SeasonSettings.Seasons.Find(s => s.Season == season)?.DaylightSettings.Find(s => s.DayTime == dayStatus);
        if (setting != null)
        {
            Surroundings.Current.FogColor = Color(setting.FogColor);
            Surroundings.Current.AmbientLight = Color(setting.AmbientLight);
            if (setting.LightsParent.Exists()) setting.LightsParent.Active = true;
            if (setting.MovingWithUserCar.Exists())
            {
                setting.MovingWithUserCar.SetParent(movingWithUserCarParent);
                setting.MovingWithUserCar.LocalPosition = Vector3.Zero;
            }
        }

        foreach (var scenery in MovingWithUserCarPrefabs)
            if (scenery?.Prefab.OrNone() is { } prefab) prefab.Copy(movingWithUserCarParent).LocalPosition = scenery.Offset;

        static Vector3 Color(Vector4 color) => new(color.X, color.Y, color.Z);
    }

    /// <summary>Gives all particle sources below an object the shaders of the running build.</summary>
    public void ApplyParticleSystemMaterials(SceneObject parent)
    {
        if (!RaceContext.AssignShaders) return;
        foreach (var particles in parent.GetAllBelow<ParticleSource>())
            foreach (var material in particles.Get<Renderer>()?.Materials ?? [])
                ResourceManager.Instance.ApplyRuntimeShader(material);
    }
}
