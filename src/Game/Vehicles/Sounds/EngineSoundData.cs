using Duneshift.Engine.Sounds;

namespace Duneshift.Game.Vehicles.Sounds;

/// <summary>How an engine's sound depends on its speed and the throttle.</summary>
public sealed class EngineSoundData
{
    public SoundSource? audioSource;

    /// <summary>A second loop that fades against the first.</summary>
    public SoundSource? audioSourceComplement;
    public float idleRpm = 600;
    public float idlePitch = 0.25f;
    public float idleVolume = 0.4f;
    public float maxRpm = 6000;
    public float maxPitch = 1.5f;
    public float maxVolume = 0.6f;

    /// <summary>Revolutions a minute that full throttle adds to the sound.</summary>
    public float throttleRpmBoost = 500;
    public float throttleVolumeBoost = 0.4f;

    /// <summary>How fast the sound follows the throttle after a shift, a second.</summary>
    public float gearUpRpmRate = 5;
    public float gearDownRpmRate = 6;
    public float volumeChangeRateUp = 48;
    public float volumeChangeRateDown = 16;
}
