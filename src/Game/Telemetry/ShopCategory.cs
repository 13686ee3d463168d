namespace Duneshift.Game.Telemetry;

/// <summary>The categories of things in the shops.</summary>
public enum ShopCategory
{
    Car,
    Upgrade,
    Color,
    Skin,
    Fuel,
    ChatPack,
    EmojiPack,
    Avatar,
    Horn,
    Helmet,
    Glove,
    Suit,
    PowerUp,
}
