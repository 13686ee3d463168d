/*
 * Setting Weather to a new value stops whatever falls, starts turning the sky and launches
 * StartFall, which waits as long as the sky takes to turn before it lets rain or snow begin.
 * PrepareSky has to run first, as TurnSky does nothing without m_Sky. PrepareWeather makes the two
 * particle sources; where they are missing, sky and wipers still follow the weather but nothing
 * falls.
 */
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Core;
using Duneshift.Game.Maps;

namespace Duneshift.Game.Race;

/// <summary>The sky of the race, and the weather that turns under it.</summary>
public sealed partial class GameManager
{
    /// <summary>Clouds gather for so long before it rains or snows.</summary>
    private const float WeatherDelay = 4;

    private const float RainRate = 250;
    private const float SnowRate = 40;
    private const float ShortestCalm = 7;
    private const float LongestCalm = 14;

    private Weather m_Weather;
    /// <summary>
    /// The sky for clear weather. It is not replaced when the weather turns, since TurnSky builds
    /// the other names from it.
    /// </summary>
    private Material? m_Sky;
    private ParticleSource? m_RainOutSide;
    private ParticleSource? m_SnowOutSide;
    private Routine? m_WeatherStart;
    private Routine? m_Lightning;

    public Weather Weather
    {
        get => m_Weather;
        set
        {
            // The field changes only after this call. Lighten reads it once the delay is over, and
            // so finds the new value.
            if (value != m_Weather) TurnWeather(value);
            m_Weather = value;
        }
    }

    public void SetParticleEmissionRatio(ParticleSource? particleSystem, float emission)
    {
        if (particleSystem.Exists()) particleSystem.RateOverDistance = emission;
    }

    private void PrepareSky(Map map)
    {
        var sky = DayStatus switch
        {
            DayStatus.Evening => map.SkyboxEvening ?? map.Skybox,
            DayStatus.Night => map.SkyboxNight ?? map.Skybox,
            _ => map.Skybox,
        };
        if (sky == null) return;
        m_Sky = map.GetMaterial(Utility.GetMaterialSeasonalName(sky.Name, Season)) ?? sky;
        Surroundings.Current = SkyMaterial.Read(m_Sky);
    }

    private void PrepareWeather(SceneObject parent)
    {
        if (!OnlineServicePF.WeatherEnabled) return;
        var resources = ResourceManager.Instance.GameResources;
        m_RainOutSide = resources.RainPrefab.OrNone()?.Copy(parent).GetBelow<ParticleSource>();
        m_SnowOutSide = resources.SnowPrefab.OrNone()?.Copy(parent).GetBelow<ParticleSource>();
        // Whatever rate the prefabs bring along, nothing may fall until StartFall sets one.
        StopFall();
    }

    private void TurnWeather(Weather weather)
    {
        UserCar?.StopWipers(false);
        StopFall();
        TurnSky(weather);
        // A start that is still waiting must go: if Rainy turned to Clear after two seconds, rain
        // would otherwise set in two seconds later under a clear sky.
        m_WeatherStart?.Stop();
        if (weather != Weather.Clear) m_WeatherStart = StartRoutine(StartFall(weather));
    }

    private void StopFall()
    {
        if (m_RainOutSide.Exists()) m_RainOutSide.Rate = 0;
        if (m_SnowOutSide.Exists()) m_SnowOutSide.Rate = 0;
    }

    /// <summary>Light, fog and wetness follow the weather over some seconds.</summary>
    private void TurnSky(Weather weather)
    {
        if (m_Sky == null || Map == null) return;
        // The weather goes before the last underscore: Sky_Summer becomes SkyRainy_Summer. A name
        // without one, or a material that the map lacks, leaves the clear sky.
        var end = m_Sky.Name.LastIndexOf('_');
        var name = weather == Weather.Clear || end < 0 ? m_Sky.Name : m_Sky.Name.Insert(end, weather.ToString());
        var next = SkyMaterial.Read(Map.GetMaterial(name) ?? m_Sky);
        (next.FogColor, next.AmbientLight) = (Surroundings.Current.FogColor, Surroundings.Current.AmbientLight);
        // Fog colour and ambient light were copied from the current surroundings, so the turn
        // keeps those two.
        Surroundings.TurnTo(next, WeatherDelay);
    }

    private IEnumerator<Wait?> StartFall(Weather weather)
    {
        yield return Wait.Seconds(WeatherDelay);
        UserCar?.StartWipers(weather);
        if (weather == Weather.Snowy)
        {
            if (m_SnowOutSide.Exists()) m_SnowOutSide.Rate = SnowRate;
            yield break;
        }

        if (m_RainOutSide.Exists()) m_RainOutSide.Rate = RainRate;
        // An earlier loop may still sit in its pause of 7 to 14 seconds. If rain returned within
        // that time, it would carry on beside the new one and double the lightning.
        m_Lightning?.Stop();
        m_Lightning = StartRoutine(Lighten());
    }

    private IEnumerator<Wait?> Lighten()
    {
        while (m_Weather == Weather.Rainy)
        {
            LightningOccured?.Invoke();
            yield return Wait.Seconds(Chance.Range(ShortestCalm, LongestCalm));
        }
    }
}
