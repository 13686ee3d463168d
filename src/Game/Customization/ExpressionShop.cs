namespace Duneshift.Game.Customization;

/// <summary>All that a player can show themselves with, in the order of the shop. The contents of packs are phrases.</summary>
public sealed class ExpressionShop
{
    public List<Purchasable> Horns = [];

    public List<Purchasable> Avatars = [];

    public List<Purchasable> ChatPacks = [];

    public List<Purchasable> EmojiPacks = [];

    public Dictionary<int, List<int>> ChatPackContents = [];

    public Dictionary<int, List<int>> EmojiPackContents = [];

    public List<Purchasable> Gloves = [];

    public List<Purchasable> Helmets = [];

    public List<Purchasable> Suits = [];
}
