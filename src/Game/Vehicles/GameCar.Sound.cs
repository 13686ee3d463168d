using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Engine.Time;
using Duneshift.Game.Vehicles.Sounds;

namespace Duneshift.Game.Vehicles;

/// <summary>The engine as the driver hears it.</summary>
public sealed partial class GameCar
{
    private float m_ThrottleBoostRpm;
    private float m_ThrottleBoostRate;

    /// <summary>0 until the first sound.</summary>
    private int m_HeardGear;

    private EngineVoice? m_EngineVoice;

    /// <summary>Sets the pitch of a sound loop, and starts it if necessary.</summary>
    public static void ProcessContinuousAudioPitch(SoundSource? audio, float ratio, float minPitch, float maxPitch)
    {
        if (audio is not { Running: true }) return;
        audio.Pitch = Maths.Lerp(minPitch, maxPitch, ratio);
        audio.Loops = true;
        if (!audio.IsPlaying) audio.Play();
    }

    public static void ProcessVolume(SoundSource audio, float volume, float changeRateUp, float changeRateDown)
    {
        var rate = audio.Volume < volume ? changeRateUp : changeRateDown;
        audio.Volume = Maths.Lerp(audio.Volume, volume, Clock.StepLength * rate);
    }

    /// <summary>Creates the sound of one of the game's engines. Without one, the model's own loop is played.</summary>
    private void CreateEngineVoice()
    {
        if (EngineLoops.Of(this) is not { } loops) return;
        var source = EngineSound.audioSource ??= new SceneObject("Engine", Object).Add<SoundSource>();
        source.Generator = m_EngineVoice = new EngineVoice(source, EngineSound, loops);
        (source.Group, source.Fade) = (DrivingNoise.Group, 0.8f);
    }

    private void SoundEngine(VehicleControl drivetrain)
    {
        var engine = EngineSound;
        if (!SettingsManager.Instance.SfxOn)
        {
            if (engine.audioSource.Exists()) engine.audioSource.Volume = 0;
            if (engine.audioSourceComplement.Exists()) engine.audioSourceComplement.Volume = 0;
            return;
        }

        if (!engine.audioSource.Exists()) return;
        if (drivetrain.AlwaysAutomaticTransmission)
        {
            var speed = Maths.InverseLerp(10, 250, ForwardSpeedKmh);
            ProcessContinuousAudioPitch(engine.audioSource, speed, engine.idlePitch, engine.maxPitch);
            engine.audioSource.Volume = engine.idleVolume;
            return;
        }

        if (drivetrain.Gear != m_HeardGear)
        {
            m_ThrottleBoostRate = drivetrain.Gear > m_HeardGear ? engine.gearUpRpmRate : engine.gearDownRpmRate;
            // The gear in which the car starts is no gear change.
            if (m_HeardGear > 0) m_EngineVoice?.Shift();
            m_HeardGear = drivetrain.Gear;
        }

        var throttle = drivetrain.ThrottleInput;
        m_ThrottleBoostRpm =
            Maths.Lerp(m_ThrottleBoostRpm, throttle * engine.throttleRpmBoost, m_ThrottleBoostRate * Clock.StepLength);
        var ratio = Maths.InverseLerp(engine.idleRpm, engine.maxRpm, m_ThrottleBoostRpm + EngineRPM);
        ProcessContinuousAudioPitch(engine.audioSource, ratio, engine.idlePitch, engine.maxPitch);

        var volume = Maths.Lerp(engine.idleVolume, engine.maxVolume, ratio) + MathF.Abs(throttle) * engine.throttleVolumeBoost;
        ProcessVolume(engine.audioSource, volume, engine.volumeChangeRateUp, engine.volumeChangeRateDown);
        if (engine.audioSourceComplement.Exists()) engine.audioSourceComplement.Volume = 1 - volume;
    }
}
