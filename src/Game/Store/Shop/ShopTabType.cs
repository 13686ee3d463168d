namespace Duneshift.Game.Store;

/// <summary>All pages of the shop; the last four are those of <see cref="ShopType.Social"/>.</summary>
public enum ShopTabType
{
    Gold,
    Diamond,
    Special,
    Consumable,
    Cars,
    Avatar,
    Emoji,
    Chat,
    Horn,
}
