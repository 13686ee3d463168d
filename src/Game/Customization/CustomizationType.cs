namespace Duneshift.Game.Customization;

public enum CustomizationType
{
    Helmet,
    Gloves,

    /// <summary>The driver's suit.</summary>
    Skins,
}
