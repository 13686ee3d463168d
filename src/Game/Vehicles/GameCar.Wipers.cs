using Duneshift.Engine.Animation;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Vehicles;

/// <summary>Rain and snow on the windscreen, and the wipers.</summary>
public sealed partial class GameCar
{
    private const float FadePerSecond = 0.4f;
    private const float FullAlpha = 0.5f;

    private readonly List<ParticleSource> m_RainAndSnowParticles = [];
    private readonly List<SceneObject> m_RainParts = [];
    private readonly List<SceneObject> m_SnowParts = [];
    private Animator? m_WiperAnimation;
    private Tween? m_WiperStopTween;
    private Routine? m_WeatherRoutine;
    private bool m_IsSheltered;

    [NotTemplateData]
    public SceneObject? WiperObject { get; set; }

    /// <summary>Called once, when the car starts. There is only weather in races.</summary>
    public void CreateWipers()
    {
        if (DontCreateWipers || IRace.Current == null || !OnlineServicePF.WeatherEnabled || !InGameCarHood.Exists()) return;
        if (RepoItem?.Wiper is not { } template) return;
        WiperObject = Scene.Current.Add(template.Copy());
        m_WiperAnimation = WiperObject.GetBelow<Animator>();
        m_RainAndSnowParticles.AddRange(WiperObject.GetAllBelow<ParticleSource>());
        AddParts(m_RainParts, "RainParticles", "Wipers/Wiper_01/WiperWater", "Wipers/Wiper_02/WiperWater");
        AddParts(m_SnowParts, "SnowParticles", "Wipers/Wiper_01/WiperSnow", "Wipers/Wiper_02/WiperSnow");
        StopWipers(true);

        void AddParts(List<SceneObject> parts, params ReadOnlySpan<string> paths)
        {
            foreach (var path in paths)
                if (WiperObject.Find(path) is { } part) parts.Add(part);
        }
    }

    public void StartWipers(Weather weather)
    {
        m_WeatherRoutine?.Stop();
        m_WeatherRoutine = StartRoutine(BeginWeather(weather));
    }

    /// <summary>Stops the wipers, gradually or at once.</summary>
    public void StopWipers(bool instant)
    {
        m_WeatherRoutine?.Stop();
        m_WeatherRoutine = null;
        if (m_WiperAnimation.Exists() && m_WiperAnimation.Length > 0)
        {
            m_WiperStopTween?.Kill();
            m_WiperAnimation.Speed = 0;
            if (instant)
            {
                m_WiperAnimation.Time = 0;
            }
            else
            {
                m_WiperAnimation.Time %= m_WiperAnimation.Length;
                m_WiperStopTween = Tweening.To(
                    m_WiperAnimation, static animation => animation.Time, static (animation, time) => animation.Time = time, 0, 1);
            }
        }

        foreach (var drops in m_RainAndSnowParticles)
        {
            drops.Stop();
            if (instant) drops.Color = drops.Color with { W = 0 };
        }
    }

    /// <summary>Stops rain and snow on the windscreen under a roof. The wipers continue, since roofs are short.</summary>
    public void Shelter(bool isSheltered)
    {
        m_IsSheltered = isSheltered;
        if (m_WeatherRoutine != null) LetFall();
    }

    private void LetFall()
    {
        foreach (var drops in m_RainAndSnowParticles)
            if (m_IsSheltered) drops.Stop();
            else if (drops.Object.ActiveInTree) drops.Play();
    }

    private void KeepWipersOnHood()
    {
        if (!WiperObject.Exists()) return;
        // The outside model rolls independently.
        var hood = InGarageCar is { Alive: true, Active: true } ? InGarageCar : InGameCarHood;
        if (hood.Exists()) WiperObject.SetPlace(hood.Position, hood.Rotation);
    }

    private IEnumerator<Wait?> BeginWeather(Weather weather)
    {
        foreach (var part in m_SnowParts) part.Active = weather == Weather.Snowy;
        foreach (var part in m_RainParts) part.Active = weather == Weather.Rainy;
        LetFall();

        for (var alpha = 0f; alpha < FullAlpha; alpha += FadePerSecond * Clock.Delta)
        {
            foreach (var drops in m_RainAndSnowParticles) drops.Color = drops.Color with { W = alpha };
            yield return null;
        }

        if (!m_WiperAnimation.Exists()) yield break;
        m_WiperStopTween?.Kill();
        m_WiperAnimation.Speed = 1;
    }
}
