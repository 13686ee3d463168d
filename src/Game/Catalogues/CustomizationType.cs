namespace Duneshift.Game.Catalogues;

public enum CustomizationType
{
    Helmet,
    Gloves,

    /// <summary>The driver's suit.</summary>
    Skins,
}
