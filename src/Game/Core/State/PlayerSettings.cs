namespace Duneshift.Game.Core.State;

/// <summary>The choices on the settings' page. A new one needs an entry here and a row on that page.</summary>
public static class PlayerSettings
{
    public static readonly Setting<SteeringMode> Steering = new("Steering", Plain.Choice(SteeringMode.Analog));

    public static readonly Setting<bool> AutoThrottle = new("AutoThrottle", Plain.Flag());

    public static readonly Setting<bool> AutoTransmission = new BufferedSetting<bool>("15", Scrambled.Flag(true));

    /// <summary>Volume of the music, 0 to 1.</summary>
    public static readonly Setting<float> Music = new BufferedSetting<float>("4", Scrambled.Fraction(1));

    /// <summary>Volume of the effects, 0 to 1.</summary>
    public static readonly Setting<float> Effects = new BufferedSetting<float>("3", Scrambled.Fraction(1));

    public static readonly Setting<SpeedUnit> SpeedUnit = new("SpeedUnit", Plain.Choice(State.SpeedUnit.Km));

    public static readonly Setting<bool> Mirrors = new BufferedSetting<bool>("10", Scrambled.Flag());

    public static readonly Setting<bool> ShowFlag = new("ShowFlag", Plain.Flag(true), flushes: true);

    /// <summary>Whether crashes and the like shake the gamepad.</summary>
    public static readonly Setting<bool> Vibration = new("VibrationPrefKey", Plain.Flag(), flushes: true);
}
