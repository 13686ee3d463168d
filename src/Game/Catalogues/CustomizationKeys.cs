namespace Duneshift.Game.Catalogues;

/// <summary>Keys of the text that tells an online opponent about a player's looks.</summary>
public static class CustomizationKeys
{
    public const string Skin = "s";

    public const string Horn = "h";
}
