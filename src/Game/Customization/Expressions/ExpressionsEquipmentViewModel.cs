namespace Duneshift.Game.Customization;

/// <summary>
/// The player's choice of horn, avatar, chats and emojis while it is being edited. Nothing is changed before <see cref="Apply"/>.
/// </summary>
public sealed class ExpressionsEquipmentViewModel
{
    /// <summary>The most emojis that there is room for in a race.</summary>
    private const int MostEmojis = 9;

    private const string DefaultHornName = "ID_DefaultHorn";

    internal List<ExpressionEquipment> ChatsInGame { get; set; } = [];

    internal List<ExpressionEquipment> ChatsLevelEnd { get; set; } = [];

    internal List<ExpressionEquipment> Emojis { get; set; } = [];

    /// <summary>The owned ones.</summary>
    public List<IdWithName> Horns { get; set; } = [];

    public int EquippedHorn { get; set; }

    /// <summary>The owned ones.</summary>
    public List<int> Avatars { get; set; } = [];

    public int EquippedAvatar { get; set; }

    /// <summary>The choices when the editor opened; only differences from them count as the player's choice.</summary>
    internal EquippedExpressions Before { get; set; } = new();

    internal static ExpressionsEquipmentViewModel CreateViewModel(
        EquippedExpressions equippedExpressions, UserExpressionsInventory expressionsInventory, ExpressionShop expressionShop)
    {
        var model = new ExpressionsEquipmentViewModel
        {
            ChatsInGame = MergeEquippedWithOwned(equippedExpressions.ChatsInGame, expressionsInventory.GetAvailableInGameChats()),
            ChatsLevelEnd = MergeEquippedWithOwned(equippedExpressions.ChatsLevelEnd, expressionsInventory.GetAvailableLevelEndChats()),
            Emojis = MergeEquippedWithOwned(equippedExpressions.Emojis, expressionsInventory.GetAvailableEmojis()),
            // A horn that is no longer sold can still be used, and needs a name.
            Horns = expressionsInventory.Horns.ConvertAll(id => new IdWithName(
                id, id == 0 ? DefaultHornName : expressionShop.Horns.Find(horn => horn.Id == id)?.Name ?? DefaultHornName)),
            EquippedHorn = equippedExpressions.EquippedHorn,
            Avatars = [.. expressionsInventory.Avatars],
            EquippedAvatar = equippedExpressions.EquippedAvatar,
        };
        model.Apply(model.Before);
        return model;
    }

    /// <summary>
    /// Keeps the player's order and adds newly owned entries at the end. Only behind them comes what this version doesn't know: it can't be
    /// shown, but has to stay.
    /// </summary>
    internal static List<ExpressionEquipment> MergeEquippedWithOwned(List<ExpressionEquipment> equippedList, List<int> ownedList)
    {
        var equipped = equippedList.Select(entry => entry.Id).ToHashSet();
        return
        [
            .. Copy(equippedList).Concat(ownedList.Where(id => !equipped.Contains(id)).Select(id => new ExpressionEquipment { Id = id }))
                .OrderByDescending(entry => ChatManager.Instance.Knows(entry.Id)),
        ];
    }

    internal void Apply(EquippedExpressions equipments)
    {
        equipments.EquippedAvatar = EquippedAvatar;
        equipments.EquippedHorn = EquippedHorn;
        equipments.ChatsInGame = Copy(ChatsInGame);
        equipments.ChatsLevelEnd = Copy(ChatsLevelEnd);
        equipments.Emojis = Copy(Emojis);
    }

    public List<int> GetPreviewChatsInGame() => Preview(ChatsInGame);

    public List<int> GetPreviewChatsLevelEnd() => Preview(ChatsLevelEnd);

    public List<int> GerPreviewEmojis() => Preview(Emojis, MostEmojis);

    private static List<ExpressionEquipment> Copy(List<ExpressionEquipment> list) =>
        list.ConvertAll(entry => new ExpressionEquipment { Id = entry.Id, Hidden = entry.Hidden });

    private static List<int> Preview(List<ExpressionEquipment> list, int most = int.MaxValue) =>
        [.. list.Where(entry => !entry.Hidden).Take(most).Select(entry => entry.Id)];

    /// <param name="Name">The key of its title.</param>
    public sealed record IdWithName(int Id, string Name);
}
