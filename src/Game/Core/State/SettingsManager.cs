using Duneshift.Engine.Hosting;

namespace Duneshift.Game.Core.State;

/// <summary>The player's settings. Whoever must follow a change at once listens to its event.</summary>
public sealed class SettingsManager
{
    static SettingsManager() => HostReset.Register(() => Instance = new SettingsManager());

    private SettingsManager() { }

    public event Action? OnSteeringModeChanged;

    public event Action? OnAutoThrottleChanged;

    public event Action? OnAutoTranmissionChanged;

    /// <summary>Raised after any of the three above.</summary>
    public event Action? OnControlsChanged;

    public event Action? OnSoundSettingChanged;

    public event Action? OnSfxSettingChanged;

    public event Action? OnSpeedUnitSettingChanged;

    public event Action? OnMirrorSettingChanged;

    public event Action? OnShowFlagSettingChanged;

    public static SettingsManager Instance { get; private set; } = new();

    public SteeringMode SteeringMode
    {
        get => Registry.SteeringMode;
        set
        {
            var changed = Registry.SteeringMode != value;
            Registry.SteeringMode = value;
            Announce(changed ? OnSteeringModeChanged : null, OnControlsChanged);
        }
    }

    public bool AutoThrottle
    {
        get => Registry.AutoThrottle;
        set
        {
            Registry.AutoThrottle = value;
            Announce(OnAutoThrottleChanged, OnControlsChanged);
        }
    }

    public bool AutoTransmission
    {
        get => Registry.AutomaticTransmisson;
        set
        {
            Registry.AutomaticTransmisson = value;
            Announce(OnAutoTranmissionChanged, OnControlsChanged);
        }
    }

    /// <summary>Whether music plays.</summary>
    public bool SoundOn
    {
        get => Registry.Music > 0;
        set
        {
            Registry.Music = value ? 1 : 0;
            Announce(OnSoundSettingChanged);
        }
    }

    /// <summary>Whether effects sound.</summary>
    public bool SfxOn
    {
        get => Registry.SoundFX > 0;
        set
        {
            Registry.SoundFX = value ? 1 : 0;
            Announce(OnSfxSettingChanged);
        }
    }

    public SpeedUnit SpeedUnit
    {
        get => Registry.SpeedUnit;
        set
        {
            Registry.SpeedUnit = value;
            Announce(OnSpeedUnitSettingChanged);
        }
    }

    /// <summary>On by themselves only where the picture is at its best; always in the tutorial, which points at them.</summary>
    public bool MirrorsOn
    {
        get
        {
            if (RaceContext.SinglePlayerMode == EnSinglePlayerMode.Tutorial) return true;
            return Registry.MirrorsChanged
                ? Registry.MirrorsActive
                : QualityManager.Instance.QualityLevel == Quality.High;
        }
        set
        {
            Registry.MirrorsActive = value;
            Announce(OnMirrorSettingChanged);
        }
    }

    public bool ShowFlag
    {
        get => Registry.ShowFlag;
        set
        {
            Registry.ShowFlag = value;
            Announce(OnShowFlagSettingChanged);
        }
    }

    /// <summary>A choice holds from here on, even if the game is killed the next moment.</summary>
    private static void Announce(params ReadOnlySpan<Action?> listeners)
    {
        Registry.Save();
        foreach (var listener in listeners) listener?.Invoke();
    }
}
