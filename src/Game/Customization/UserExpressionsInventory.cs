namespace Duneshift.Game.Customization;

/// <summary>What the player owns of the <see cref="ExpressionShop"/>, by number.</summary>
public sealed class UserExpressionsInventory
{
    public List<int> ChatPacks = [];

    public List<int> EmojiPacks = [];

    public List<int> Horns = [];

    public List<int> Avatars = [];

    public List<int> Gloves = [];

    public List<int> Helmets = [];

    public List<int> Suits = [];

    /// <summary>The first of each kind is free.</summary>
    public static UserExpressionsInventory GetDefault() =>
        new() { ChatPacks = [0], EmojiPacks = [0], Horns = [0], Avatars = [0], Gloves = [0], Helmets = [0], Suits = [0] };
}
