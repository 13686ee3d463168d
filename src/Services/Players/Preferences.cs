using Duneshift.Services.Tables;

namespace Duneshift.Services.Players;

/// <summary>Keeps what a player has chosen to wear and to say.</summary>
internal static class Preferences
{
    private const string Document = "UserPreferences";

    public static UserPreferences Of(Player player) => player.Documents.Read<UserPreferences>(Document) ?? new UserPreferences();

    /// <summary>Keeps a player's wish. Whatever the player doesn't own stays as it was.</summary>
    public static void Save(Player player, GameTables tables, EquippedExpressions wish)
    {
        var (owned, before) = (OwnedExpressions.Of(player), Of(player).EquippedExpressions);
        var chats = owned.ChatPacks.SelectMany(tables.Expressions.ChatsIn).ToList();
        Write(player, new EquippedExpressions
        {
            ChatsInGame = Known(wish.ChatsInGame, chats),
            ChatsLevelEnd = Known(wish.ChatsLevelEnd, chats),
            Emojis = Known(wish.Emojis, [.. owned.EmojiPacks.SelectMany(tables.Expressions.EmojisIn)]),
            EquippedHorn = Choose(owned.Horns, wish.EquippedHorn, before.EquippedHorn),
            EquippedAvatar = Choose(owned.Avatars, wish.EquippedAvatar, before.EquippedAvatar),
            EquippedGlove = Choose(owned.Gloves, wish.EquippedGlove, before.EquippedGlove),
            EquippedHelmet = Choose(owned.Helmets, wish.EquippedHelmet, before.EquippedHelmet),
            EquippedSuit = Choose(owned.Suits, wish.EquippedSuit, before.EquippedSuit),
        });
        player.ShowAvatar(Of(player).EquippedExpressions.EquippedAvatar);

        static int Choose(List<int> owned, int wish, int current) => owned.Contains(wish) ? wish : current;

        // Each may stand there as often as the player owns it.
        static List<ExpressionEquipment> Known(List<ExpressionEquipment>? wish, List<int> available)
        {
            var left = new List<int>(available);
            return [.. (wish ?? []).OfType<ExpressionEquipment>().Where(phrase => left.Remove(phrase.Id))];
        }
    }

    /// <summary>Keeps them as they are.</summary>
    public static void Write(Player player, EquippedExpressions worn) =>
        player.Documents.Write(Document, new UserPreferences { EquippedExpressions = worn });
}
