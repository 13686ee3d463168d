using Duneshift.Engine;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Core.Devices;

/// <summary>Vibrates the gamepad for events on the road, if the player wants it.</summary>
public sealed class VibrationManager : Manager<VibrationManager>
{
    /// <summary>How strongly the heavy and the light motor turn, and for how long.</summary>
    private static readonly Haptic m_LightImpact = new("LightImpact", 0, 0.4f, 0.06f);

    private static readonly Haptic m_MediumImpact = new("MediumImpact", 0.4f, 0.5f, 0.12f);
    private static readonly Haptic m_HeavyImpact = new("HeavyImpact", 1, 0.8f, 0.2f);

    /// <summary>False while the long vibration for nitro may still be running.</summary>
    [NotTemplateData]
    public bool Stopped { get; private set; } = true;

    /// <summary>Logs each vibration.</summary>
    [NotTemplateData]
    public bool DebugEnabled { get; set; }

    public void VibrateCrash(bool fatal)
    {
        Play(fatal ? m_HeavyImpact : m_MediumImpact, "VibrateCrash");
        if (fatal) StartRoutine(PlayAgain());
    }

    public void VibrateOvertook() => Play(m_LightImpact, "VibrateOvertook");

    public void VibrateBarrier() => Play(m_LightImpact, "VibrateBarrier");

    public void VibrateCheckpoint() => Play(m_MediumImpact, "VibrateCheckpoint");

    public void VibrateCheckTime() => Play(m_LightImpact, "VibrateCheckTime");

    public void VibrateNitro()
    {
        if (!Registry.VibrationEnabled) return;
        Play(new Haptic("Constant", 0.6f, 0.2f, 2), "VibrateNitro");
        Stopped = false;
    }

    public void Stop()
    {
        Input.Rumble?.Invoke(0, 0, 0);
        Stopped = true;
    }

    /// <summary>Plays the second of two impacts after the first has ended.</summary>
    private IEnumerator<Wait?> PlayAgain()
    {
        yield return Wait.RealSeconds(m_HeavyImpact.Seconds + 0.05f);
        Play(m_HeavyImpact, "VibrateCrash");
    }

    private void Play(Haptic haptic, string reason)
    {
        if (!Registry.VibrationEnabled) return;
        Input.Rumble?.Invoke(haptic.Heavy, haptic.Light, haptic.Seconds);
        // It takes the place of the one before. A jolt ends by itself, and must not be cut short with the nitro.
        Stopped = true;
        if (DebugEnabled) Log.Info($"{reason}-{haptic.Name}");
    }

    private sealed record Haptic(string Name, float Heavy, float Light, float Seconds);
}
