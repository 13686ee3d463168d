using Duneshift.Engine;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Game.Core;

namespace Duneshift.Game.Vehicles.Sounds;

/// <summary>
/// What the driver hears beside the engine: up to some 120 km/h the tyres, beyond 200 the wind, and rain on the roof.
/// </summary>
public sealed class DrivingNoise : Component
{
    /// <summary>The group of sounds that steps back before anything more important.</summary>
    public const string Group = "Drive";

    private SoundSource? m_Tyres;
    private SoundSource? m_Wind;
    private SoundSource? m_Rain;

    protected override void OnStarted()
    {
        if (PackLibrary.Load("sounds/race") is not { } pack) return;
        m_Tyres = AddLoop(pack.Sound("Tyres"));
        m_Wind = AddLoop(pack.Sound("Wind"));
        m_Rain = AddLoop(pack.Sound("Rain"));
    }

    protected override void OnFrame()
    {
        if (m_Tyres == null || m_Wind == null || m_Rain == null) return;
        var isOn = SettingsManager.Instance.SfxOn;
        var race = IRace.Current;
        var speed = isOn && race?.UserCar.OrNone() is { } car ? car.ForwardSpeedKmh : 0;
        m_Tyres.Volume = MathF.Min(1.3f, MathF.Pow(speed / 160, 1.5f));
        m_Tyres.Pitch = Maths.Lerp(0.85f, 1.1f, speed / 250);
        m_Wind.Volume = MathF.Min(1.5f, MathF.Pow(speed / 210, 2.75f));
        m_Wind.Pitch = Maths.Lerp(0.8f, 1.15f, speed / 250);
        m_Rain.Volume = isOn && race is { Weather: Weather.Rainy } ? 1 : 0;
    }

    private SoundSource AddLoop(Sound sound) => new SceneObject(sound.Name, Object).Add<SoundSource>(source =>
    {
        (source.Sound, source.Loops, source.PlaysAtOnce) = (sound, true, true);
        (source.Volume, source.Group) = (0, Group);
    });
}
