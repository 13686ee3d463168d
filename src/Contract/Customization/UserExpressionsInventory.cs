namespace Duneshift.Contract;

/// <summary>The ids of the horns, avatars, packs and gear that a player owns. The first of each kind is free.</summary>
internal sealed class UserExpressionsInventory
{
    public List<int> ChatPacks { get; set; } = [0];

    public List<int> EmojiPacks { get; set; } = [0];

    public List<int> Horns { get; set; } = [0];

    public List<int> Avatars { get; set; } = [0];

    public List<int> Gloves { get; set; } = [0];

    public List<int> Helmets { get; set; } = [0];

    public List<int> Suits { get; set; } = [0];

    /// <param name="category">One of the names above.</param>
    public List<int> Of(string category) => category switch
    {
        nameof(ChatPacks) => ChatPacks,
        nameof(EmojiPacks) => EmojiPacks,
        nameof(Horns) => Horns,
        nameof(Avatars) => Avatars,
        nameof(Gloves) => Gloves,
        nameof(Helmets) => Helmets,
        nameof(Suits) => Suits,
        _ => throw new ArgumentOutOfRangeException(nameof(category), category, null),
    };
}
