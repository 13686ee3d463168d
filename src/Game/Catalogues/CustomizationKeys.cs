namespace Duneshift.Game.Catalogues;

/// <summary>Keys of the text with a player's customization that is sent to online opponents.</summary>
public static class CustomizationKeys
{
    public const string Skin = "s";

    public const string Horn = "h";
}
