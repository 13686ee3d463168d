using System.Text.Json;
using System.Text.Json.Nodes;
using Duneshift.Services.Functions;

namespace Duneshift.Services.Players;

/// <summary>Keeps what a player has chosen to wear and to say.</summary>
internal static class Preferences
{
    private const string Document = "UserPreferences";

    /// <summary>When each of them was chosen, by its name.</summary>
    private const string Times = "UserPreferencesChosen";

    public static UserPreferences Of(Player player) => player.Documents.Read<UserPreferences>(Document) ?? new UserPreferences();

    /// <summary>Stores a player's choice, except for things that they don't own, or that another device has changed later.</summary>
    public static void Save(Call call, EquippedExpressions chosen, Dictionary<string, long>? times)
    {
        var (player, tables, before) = (call.Player, call.Tables, Of(call.Player).EquippedExpressions);
        var (owned, wish) = (OwnedExpressions.Of(player), Merge(call, before, chosen, times));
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

        // Packs may share phrases: each can be chosen as often as the player owns it.
        static List<ExpressionEquipment> Known(List<ExpressionEquipment> wish, List<int> available)
        {
            var left = new List<int>(available);
            return [.. wish.OfType<ExpressionEquipment>().Where(phrase => left.Remove(phrase.Id))];
        }
    }

    /// <summary>Keeps them as they are.</summary>
    public static void Write(Player player, EquippedExpressions worn) =>
        player.Documents.Write(Document, new UserPreferences { EquippedExpressions = worn });

    /// <summary>Devices without a connection send their choices late, so the newer choice is kept for each thing.</summary>
    private static EquippedExpressions Merge(Call call, EquippedExpressions before, EquippedExpressions chosen, Dictionary<string, long>? times)
    {
        var known = call.Player.Documents.Read<Dictionary<string, long>>(Times) ?? [];
        var merged = Describe(before);
        foreach (var (name, value) in Describe(chosen))
        {
            var time = times == null ? call.Now : Math.Min(call.Now, times.GetValueOrDefault(name));
            if (time <= 0 || time < known.GetValueOrDefault(name)) continue;
            (merged[name], known[name]) = (value?.DeepClone(), time);
        }

        call.Player.Documents.Write(Times, known);
        return merged.Deserialize<EquippedExpressions>(ServiceJson.Options)!;
    }

    private static JsonObject Describe(EquippedExpressions worn) => JsonSerializer.SerializeToNode(worn, ServiceJson.Options)!.AsObject();
}
