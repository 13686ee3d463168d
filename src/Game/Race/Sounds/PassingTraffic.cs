using Duneshift.Engine;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Game.Vehicles.Traffic;

namespace Duneshift.Game.Race.Sounds;

/// <summary>
/// Plays a sound for every car that the player passes. It begins before the cars are side by side, so that its loudest moment
/// matches.
/// </summary>
public sealed class PassingTraffic : Component
{
    /// <summary>Seconds from a recording's beginning to the moment when the cars are level.</summary>
    private const float Approach = 0.75f;

    /// <summary>In m/s. Cars that are passed more slowly make no sound.</summary>
    private const float LeastClosing = 5;

    /// <summary>The least distance between the cars in metres; a nearer one is about to be hit.</summary>
    private const float NearestSide = 1.6f;

    /// <summary>Cars that are further aside make no sound.</summary>
    private const float FarthestSide = 9;

    /// <summary>Metres beside which a pass is as loud as it was recorded.</summary>
    private const float FullSide = 3;

    private readonly HashSet<CarAI> m_Heard = [];
    private SoundSource m_Left = null!;
    private SoundSource m_Right = null!;

    [NotTemplateData]
    public GameManager Race { get; set; } = null!;

    protected override void OnCreated()
    {
        m_Left = Add("PassedLeft", -0.8f);
        m_Right = Add("PassedRight", 0.8f);
    }

    protected override void OnFrame()
    {
        if (Race is not { RaceState: EnRaceState.Running, UserCar: { } player } || !SettingsManager.Instance.SfxOn) return;
        var speed = player.ForwardSpeedKmh / 3.6f;
        // Not foreach, which would allocate an enumerator for a read-only list in every frame.
        var cars = Race.Traffic;
        for (var i = 0; i < cars.Count; i++)
        {
            var car = cars[i];
            var way = car.Position.Z - player.Position.Z;
            if (way <= 0 || !car.Object.Active)
            {
                m_Heard.Remove(car);
                continue;
            }

            var closing = speed - car.LaneDirection * car.SpeedKmh / 3.6f;
            if (closing < LeastClosing || way > closing * Approach) continue;
            var side = car.Position.X - player.Position.X;
            // A car straight ahead is heard as soon as the player steers around it.
            if (MathF.Abs(side) is >= NearestSide and <= FarthestSide && m_Heard.Add(car))
                Play(side < 0 ? m_Left : m_Right, closing, way / closing, MathF.Abs(side));
        }
    }

    private static void Play(SoundSource source, float closing, float secondsUntilLevel, float side)
    {
        var name = closing switch { > 38 => "PassFast", > 20 => "Pass", _ => "PassSlow" };
        var pitch = Chance.Range(0.9f, 1.12f);
        var late = Approach - secondsUntilLevel * pitch;
        source.Skip = MathF.Max(0, late);
        source.PlayOnce(PackLibrary.Load(RaceSounds.Pack)?.Sound(name), Chance.Range(0.85f, 1.1f) * MathF.Min(1, FullSide / side), pitch,
            MathF.Max(0, -late / pitch));
    }

    private SoundSource Add(string name, float pan) => new SceneObject(name, Object).Add<SoundSource>(source => source.Pan = pan);
}
