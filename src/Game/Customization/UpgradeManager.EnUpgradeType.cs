namespace Duneshift.Game.Customization;

public static partial class UpgradeManager
{
    /// <summary>The upgrades of a car. Their numbers are also used by the services.</summary>
    public enum EnUpgradeType
    {
        Speed,
        Handling,
        Braking,
        Nitro,
        Acceleration,
    }
}
