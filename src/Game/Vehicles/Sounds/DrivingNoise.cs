using Duneshift.Engine;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Vehicles.Sounds;

/// <summary>
/// The driver's surroundings apart from the engine: the tyres up to about 120 km/h, the wind above 200, and rain on the roof.
/// </summary>
public sealed class DrivingNoise : Component
{
    /// <summary>The group of sounds that get quieter for more important ones.</summary>
    public const string Group = "Drive";

    /// <summary>
    /// The decrease of the assumed speed per second after a race, so that the noise fades within about a second.
    /// </summary>
    private const float RollOutKmh = 200;

    /// <summary>Seconds in which rain begins and ends.</summary>
    private const float RainTurn = 2;

    /// <summary>The same at the ends of a roof, which may cover the road for only a second.</summary>
    private const float RoofTurn = 0.2f;

    /// <summary>Seconds in which the tyres begin and cease to growl under the brakes.</summary>
    private const float BrakeTurn = 0.15f;

    private SoundSource? m_Tyres;
    private SoundSource? m_Wind;
    private SoundSource? m_Rain;
    private float m_Speed;
    private float m_Brake;
    private float m_RainStrength;
    private float m_Openness = 1;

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
        var isOver = race is { IsOver: true };
        m_Speed = isOver
            ? MathF.Max(RollingKmh(race?.UserCar), Maths.MoveTowards(m_Speed, 0, RollOutKmh * Clock.RealDelta))
            : race?.UserCar?.ForwardSpeedKmh ?? 0;
        var isSheltered = race is { IsSheltered: true };
        Mixer.Echo = isSheltered ? 1 : 0;
        var gain = isOn ? 1 : 0;
        m_Brake = Maths.MoveTowards(m_Brake, isOver ? 0 : race?.UserCar?.BrakeInput ?? 0, Clock.RealDelta / BrakeTurn);
        m_Tyres.Volume = gain * MathF.Min(1, MathF.Pow(m_Speed / 160, 1.5f)) * (1 + m_Brake);
        m_Tyres.Pitch = 0.85f + m_Speed / 1000 + 0.3f * m_Brake;
        // Above 220 km/h it rises more slowly, but the fastest cars must still sound faster than the others.
        m_Wind.Volume = gain * MathF.Min(0.7f + m_Speed / 490, MathF.Pow(m_Speed / 210, 2.75f));
        m_Wind.Pitch = 0.8f + m_Speed / 700;
        m_RainStrength = Maths.MoveTowards(m_RainStrength, race is { IsRaining: true } ? isOver ? 0.4f : 1 : 0, Clock.RealDelta / RainTurn);
        m_Openness = Maths.MoveTowards(m_Openness, isSheltered ? 0 : 1, Clock.RealDelta / RoofTurn);
        // The faster the car, the harder it runs into the drops.
        m_Rain.Volume = gain * m_RainStrength * m_Openness * (1 + m_Speed / 300);
    }

    protected override void OnDisabled() => Mixer.Echo = 0;

    /// <summary>A beaten player's car rolls on past the end of the race, and is heard until it stands.</summary>
    private static float RollingKmh(GameCar? car) => (car?.Get<Body>()?.Velocity.Z ?? 0) * 3.6f;

    private SoundSource AddLoop(Sound sound) => new SceneObject(sound.Name, Object).Add<SoundSource>(source =>
    {
        (source.Sound, source.Loops, source.PlaysAtOnce) = (sound, true, true);
        (source.Volume, source.Group) = (0, Group);
    });
}
