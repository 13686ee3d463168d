/*
 * Passes the settings in PlayerSettings on as properties and events, and keeps no values or
 * handlers of its own. A setter calls Choose, which stores the value, saves the registry, raises
 * Changed if the value is new and then raises Chosen. The events here attach their handlers
 * directly to those two, so a handler runs after the new value can be read.
 */
namespace Duneshift.Game.Core.State;

/// <summary>The player's settings, with events for changes.</summary>
public sealed class SettingsManager
{
    private SettingsManager() { }

    /// <summary>
    /// Uses Changed, unlike the other events here: choosing Tilt while Tilt is active doesn't raise
    /// it, though it does raise OnControlsChanged.
    /// </summary>
    public event Action? OnSteeringModeChanged
    {
        add => PlayerSettings.Steering.Changed += value;
        remove => PlayerSettings.Steering.Changed -= value;
    }

    public event Action? OnAutoThrottleChanged
    {
        add => PlayerSettings.AutoThrottle.Chosen += value;
        remove => PlayerSettings.AutoThrottle.Chosen -= value;
    }

    public event Action? OnAutoTranmissionChanged
    {
        add => PlayerSettings.AutoTransmission.Chosen += value;
        remove => PlayerSettings.AutoTransmission.Chosen -= value;
    }

    /// <summary>Raised after any of the three above.</summary>
    public event Action? OnControlsChanged
    {
        // Takes Chosen for steering too. Choose raises it after Changed, so the handlers of
        // OnSteeringModeChanged have already run.
        add
        {
            PlayerSettings.Steering.Chosen += value;
            PlayerSettings.AutoThrottle.Chosen += value;
            PlayerSettings.AutoTransmission.Chosen += value;
        }
        // Must name the same three events as the add part, or a removed handler would still be
        // called.
        remove
        {
            PlayerSettings.Steering.Chosen -= value;
            PlayerSettings.AutoThrottle.Chosen -= value;
            PlayerSettings.AutoTransmission.Chosen -= value;
        }
    }

    /// <summary>
    /// Follows the music volume, so it is raised by SoundOn, even when music is switched on while
    /// it already plays.
    /// </summary>
    public event Action? OnSoundSettingChanged
    {
        add => PlayerSettings.Music.Chosen += value;
        remove => PlayerSettings.Music.Chosen -= value;
    }

    public event Action? OnSfxSettingChanged
    {
        add => PlayerSettings.Effects.Chosen += value;
        remove => PlayerSettings.Effects.Chosen -= value;
    }

    public event Action? OnSpeedUnitSettingChanged
    {
        add => PlayerSettings.SpeedUnit.Chosen += value;
        remove => PlayerSettings.SpeedUnit.Chosen -= value;
    }

    public event Action? OnMirrorSettingChanged
    {
        add => PlayerSettings.Mirrors.Chosen += value;
        remove => PlayerSettings.Mirrors.Chosen -= value;
    }

    public event Action? OnShowFlagSettingChanged
    {
        add => PlayerSettings.ShowFlag.Chosen += value;
        remove => PlayerSettings.ShowFlag.Chosen -= value;
    }

    public static SettingsManager Instance { get; } = new();

    /// <summary>
    /// Goes through Choose because assigning Value would skip the save and the events that Choose
    /// adds.
    /// </summary>
    public SteeringMode SteeringMode { get => PlayerSettings.Steering.Value; set => PlayerSettings.Steering.Choose(value); }

    public bool AutoThrottle { get => PlayerSettings.AutoThrottle.Value; set => PlayerSettings.AutoThrottle.Choose(value); }

    public bool AutoTransmission
    {
        get => PlayerSettings.AutoTransmission.Value;
        set => PlayerSettings.AutoTransmission.Choose(value);
    }

    /// <summary>Whether music plays.</summary>
    public bool SoundOn { get => PlayerSettings.Music.Value > 0; set => PlayerSettings.Music.Choose(value ? 1 : 0); }

    /// <summary>Whether sound effects play.</summary>
    public bool SfxOn { get => PlayerSettings.Effects.Value > 0; set => PlayerSettings.Effects.Choose(value ? 1 : 0); }

    /// <summary>
    /// Reads through the registry, which falls back to the unit of the player's country, but writes
    /// to the setting itself.
    /// </summary>
    public SpeedUnit SpeedUnit { get => Registry.SpeedUnit; set => PlayerSettings.SpeedUnit.Choose(value); }

    /// <summary>
    /// Unless the player chose: on only at the best graphics quality. Always on in the tutorial, which explains them.
    /// </summary>
    public bool MirrorsOn
    {
        get
        {
            // Comes first, so that it overrides even a player's choice to switch the mirrors off.
            if (RaceContext.Kind == RaceKind.Tutorial) return true;
            return Registry.MirrorsChanged ? PlayerSettings.Mirrors.Value : Registry.Quality == Quality.High;
        }
        // In the tutorial the choice is stored, but the getter keeps returning true until the race
        // kind changes.
        set => PlayerSettings.Mirrors.Choose(value);
    }

    public bool ShowFlag { get => PlayerSettings.ShowFlag.Value; set => PlayerSettings.ShowFlag.Choose(value); }
}
