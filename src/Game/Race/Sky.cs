using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Maps;
using Duneshift.Game.Vehicles;
using Duneshift.Game.Vehicles.Parts;

namespace Duneshift.Game.Race;

/// <summary>What is above and around the player: the sky, and the weather that turns under it.</summary>
public sealed class Sky(IRoutineOwner race, RaceCameras cameras)
{
    /// <summary>Seconds for which clouds gather before it rains or snows.</summary>
    private const float WeatherDelay = 4;

    /// <summary>How far ahead of the driver rain and snow are shown.</summary>
    public const float FallAhead = 8;

    private const float RainRate = 250;
    private const float SnowRate = 40;
    private const float ShortestCalm = 7;
    private const float LongestCalm = 14;

    /// <summary>Seconds in which the light of a tunnel replaces that of the sky.</summary>
    private const float ShelterSeconds = 0.4f;

    private Map? m_Map;
    private Material? m_Sky;
    private SceneObject? m_Fall;
    private ParticleSource? m_RainOutSide;
    private ParticleSource? m_SnowOutSide;
    private Routine? m_WeatherStart;
    private Routine? m_Lightning;

    /// <summary>Colors of fog and ambient light in clear weather, which the map sets for each season and time of day.</summary>
    private (Vector3 Fog, Vector3 Ambient) m_ClearLight;

    public event Action? LightningOccured;

    public Weather Weather { get; private set; }

    /// <summary>Whether rain is falling, which begins some seconds after the weather has turned.</summary>
    public bool IsRaining { get; private set; }

    /// <summary>The player drives under a roof.</summary>
    public bool IsSheltered { get; private set; }

    /// <summary>Objects that go where the player's car goes.</summary>
    public SceneObject? MovingWithUser { get; private set; }

    /// <summary>Objects that follow the player's view along the road.</summary>
    public SceneObject? MovingWithUserOnlyZ { get; private set; }

    public void Create(Map map, Scene scene)
    {
        m_Map = map;
        Surroundings.Shelter = 0;
        Paint(map);
        MovingWithUser = scene.Add("MovingWithUser");
        MovingWithUserOnlyZ = scene.Add("MovingWithUserOnlyZ");
        var resources = ResourceManager.Instance;
        if (QualityManager.Instance.QualityLevel == Quality.High)
            resources.GameResources.CarReflectionProbePrefab?.Copy(MovingWithUser);
        PrepareWeather(m_Fall = new SceneObject("Fall", MovingWithUserOnlyZ));
        map.ApplySeasonalSettings(GameManager.Season, GameManager.DayStatus, MovingWithUser);
        m_ClearLight = (Surroundings.Current.FogColor, Surroundings.Current.AmbientLight);
        resources.ApplyRuntimeShaders(MovingWithUser);
    }

    /// <param name="car">Its wipers follow the weather.</param>
    public void Turn(Weather weather, GameCar? car)
    {
        // If the weather is switched off, it must not be heard either.
        if (!OnlineServicePF.WeatherEnabled) weather = Weather.Clear;
        if (weather == Weather) return;
        Weather = weather;
        car?.StopWipers(false);
        StopFall();
        m_WeatherStart?.Stop();
        m_WeatherStart = Routines.Start(race, Arrive(weather, TurnLight(weather), car));
    }

    /// <param name="eyes">Where along the road the player looks from.</param>
    public void Follow(Vector3 car, float eyes)
    {
        MovingWithUser?.Position = car;
        MovingWithUserOnlyZ?.Position = new Vector3(0, 0, eyes);
    }

    /// <summary>Rain, snow and the light of the sky stay outside of tunnels. Call it once a frame.</summary>
    public void Shelter(bool isSheltered, GameCar car)
    {
        Surroundings.Shelter = Maths.MoveTowards(Surroundings.Shelter, isSheltered ? 1 : 0, Clock.Delta / ShelterSeconds);
        if (IsSheltered == isSheltered) return;
        IsSheltered = isSheltered;
        m_Fall?.Active = !isSheltered;
        car.Shelter(isSheltered);
    }

    public void Shift(Vector3 offset)
    {
        WorldShift.Apply(MovingWithUser, offset);
        WorldShift.Apply(MovingWithUserOnlyZ, offset);
    }

    private void Paint(Map map)
    {
        var sky = GameManager.DayStatus switch
        {
            DayStatus.Evening => map.SkyboxEvening ?? map.Skybox,
            DayStatus.Night => map.SkyboxNight ?? map.Skybox,
            _ => map.Skybox,
        };
        if (sky == null) return;
        m_Sky = map.GetMaterial(Utility.GetMaterialSeasonalName(sky.Name, GameManager.Season)) ?? sky;
        Surroundings.Current = ReadAir(m_Sky);
    }

    private void PrepareWeather(SceneObject parent)
    {
        if (!OnlineServicePF.WeatherEnabled) return;
        var resources = ResourceManager.Instance.GameResources;
        m_RainOutSide = resources.RainPrefab.OrNone()?.Copy(parent).GetBelow<ParticleSource>();
        m_SnowOutSide = resources.SnowPrefab.OrNone()?.Copy(parent).GetBelow<ParticleSource>();
        StopFall();
    }

    private void StopFall()
    {
        IsRaining = false;
        if (m_RainOutSide.Exists()) m_RainOutSide.Rate = 0;
        if (m_SnowOutSide.Exists()) m_SnowOutSide.Rate = 0;
    }

    /// <summary>Light, fog and wetness follow the weather over some seconds.</summary>
    private Surroundings? TurnLight(Weather weather)
    {
        if (m_Sky == null || m_Map == null) return null;
        var end = m_Sky.Name.LastIndexOf('_');
        var name = weather == Weather.Clear || end < 0 ? m_Sky.Name : m_Sky.Name.Insert(end, weather.ToString());
        var sky = m_Map.GetMaterial(name) ?? m_Sky;
        var next = ReadAir(sky);
        if (sky == m_Sky) (next.FogColor, next.AmbientLight) = m_ClearLight;
        Surroundings.TurnTo(next, WeatherDelay);
        return next;
    }

    /// <summary>Fog hides the end of the visible road. It isn't needed at a large view distance.</summary>
    private Surroundings ReadAir(Material sky)
    {
        var air = SkyMaterial.Read(sky);
        if (cameras.Sight >= Config.Instance.GetAndroidFogActiveFarClip()) air.FogDensity = 0;
        return air;
    }

    private IEnumerator<Wait?> Arrive(Weather weather, Surroundings? air, GameCar? car)
    {
        yield return Wait.Seconds(WeatherDelay);
        if (air != null) MirrorPicture.Paint(air);
        if (weather == Weather.Clear) yield break;
        car?.StartWipers(weather);
        if (weather == Weather.Snowy)
        {
            if (m_SnowOutSide.Exists()) m_SnowOutSide.Rate = SnowRate;
            yield break;
        }

        IsRaining = true;
        if (m_RainOutSide.Exists()) m_RainOutSide.Rate = RainRate;
        m_Lightning?.Stop();
        m_Lightning = Routines.Start(race, Lighten());
    }

    private IEnumerator<Wait?> Lighten()
    {
        while (Weather == Weather.Rainy)
        {
            LightningOccured?.Invoke();
            yield return Wait.Seconds(Chance.Range(ShortestCalm, LongestCalm));
        }
    }
}
