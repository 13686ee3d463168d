using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Customization;

/// <summary>The categories of the <see cref="ExpressionShop"/>, by their names in the services.</summary>
public static class ExpressionCategory
{
    public const string Horns = "Horns";
    public const string Avatars = "Avatars";
    public const string ChatPacks = "ChatPacks";
    public const string EmojiPacks = "EmojiPacks";
    public const string Helmets = "Helmets";
    public const string Gloves = "Gloves";
    public const string Suits = "Suits";

    /// <summary>The category of a piece of the driver's gear.</summary>
    public static string? Of(CustomizationType gear) => gear switch
    {
        CustomizationType.Helmet => Helmets,
        CustomizationType.Gloves => Gloves,
        CustomizationType.Skins => Suits,
        _ => null,
    };
}
