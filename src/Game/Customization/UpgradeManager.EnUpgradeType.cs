namespace Duneshift.Game.Customization;

public static partial class UpgradeManager
{
    /// <summary>What can be upgraded. The services know these by their numbers.</summary>
    public enum EnUpgradeType
    {
        Speed,
        Handling,
        Braking,
        Nitro,
        Acceleration,
    }
}
