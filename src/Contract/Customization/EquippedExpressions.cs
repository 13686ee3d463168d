namespace Duneshift.Contract;

/// <summary>The player's choice of gear, horn, avatar, chats and emojis, as ids in their catalogues.</summary>
internal sealed class EquippedExpressions
{
    public List<ExpressionEquipment> ChatsInGame { get; set; } = [];

    public List<ExpressionEquipment> ChatsLevelEnd { get; set; } = [];

    public List<ExpressionEquipment> Emojis { get; set; } = [];

    public int EquippedHorn { get; set; }

    public int EquippedAvatar { get; set; }

    public int EquippedGlove { get; set; }

    public int EquippedHelmet { get; set; }

    public int EquippedSuit { get; set; }
}
