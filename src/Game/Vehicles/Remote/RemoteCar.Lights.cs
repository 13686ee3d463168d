using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles.Remote;

/// <summary>The brake lights and the tail lamps' glare of the opponent's car.</summary>
public sealed partial class RemoteCar
{
    private const float BrakeLightIntensity = 3;
    private const float BrakeGlareAtNight = 7;

    /// <summary>By day, more would redden the whole car.</summary>
    private const float BrakeGlareByDay = 1.5f;

    private const float NightGlare = 1.5f;

    private static readonly PropertyId m_Intensity = "_Intensity";
    private static readonly PropertyId m_Strength = "Strength";

    public List<LensFlare> TailLights = [];

    private Material? mBrakeMaterial;
    private Material? m_GhostBrakeMaterial;

    private void ShowBrakeLights(bool on)
    {
        var intensity = on ? BrakeLightIntensity : 0;
        mBrakeMaterial?.Set(m_Intensity, intensity);
        m_GhostBrakeMaterial?.Set(m_Intensity, intensity);
        // At night the lamps would still shine when the rest of the car has vanished.
        m_GhostBrakeMaterial?.Set(m_Strength, Opacity);
        var isNight = RaceContext.DayStatus == DayStatus.Night;
        var brakeGlare = isNight ? BrakeGlareAtNight : BrakeGlareByDay;
        var glare = (on ? brakeGlare : 0) + (isNight ? NightGlare : 0);
        foreach (var light in TailLights)
            if (light.Exists()) light.Brightness = glare * Opacity;
    }
}
