using Duneshift.Services.Tables;

namespace Duneshift.Services.Players;

/// <summary>What a player has chosen to wear and to say.</summary>
internal sealed record Preferences
{
    private const string Document = "UserPreferences";

    public Equipment EquippedExpressions { get; init; } = new();

    public static Preferences Of(Player player) => player.Documents.Read<Preferences>(Document) ?? new Preferences();

    /// <summary>Keeps them as the player's. Whatever the player doesn't own stays as it was.</summary>
    public void Save(Player player, GameTables tables)
    {
        var (owned, before, now) = (OwnedExpressions.Of(player), Of(player).EquippedExpressions, EquippedExpressions);
        var chats = owned["ChatPacks"].SelectMany(tables.Expressions.ChatsIn).ToList();
        var kept = new Equipment
        {
            ChatsInGame = Known(now.ChatsInGame, chats),
            ChatsLevelEnd = Known(now.ChatsLevelEnd, chats),
            Emojis = Known(now.Emojis, [.. owned["EmojiPacks"].SelectMany(tables.Expressions.EmojisIn)]),
            EquippedHorn = Choose("Horns", now.EquippedHorn, before.EquippedHorn),
            EquippedAvatar = Choose("Avatars", now.EquippedAvatar, before.EquippedAvatar),
            EquippedGlove = Choose("Gloves", now.EquippedGlove, before.EquippedGlove),
            EquippedHelmet = Choose("Helmets", now.EquippedHelmet, before.EquippedHelmet),
            EquippedSuit = Choose("Suits", now.EquippedSuit, before.EquippedSuit),
        };
        new Preferences { EquippedExpressions = kept }.Write(player);
        player.ShowAvatar(kept.EquippedAvatar);

        int Choose(string category, int wish, int current) => owned.Has(category, wish) ? wish : current;

        // Each may stand there as often as the player owns it.
        static Phrase[] Known(Phrase[]? wish, List<int> available)
        {
            var left = new List<int>(available);
            return [.. (wish ?? []).OfType<Phrase>().Where(phrase => left.Remove(phrase.Id))];
        }
    }

    /// <summary>Keeps them as they are.</summary>
    public void Write(Player player) => player.Documents.Write(Document, this);

    internal sealed record Equipment
    {
        public Phrase[] ChatsInGame { get; init; } = [];

        public Phrase[] ChatsLevelEnd { get; init; } = [];

        public Phrase[] Emojis { get; init; } = [];

        public int EquippedHorn { get; init; }

        public int EquippedAvatar { get; init; }

        public int EquippedGlove { get; init; }

        public int EquippedHelmet { get; init; }

        public int EquippedSuit { get; init; }
    }

    /// <param name="Hidden">It keeps its place, but isn't offered.</param>
    internal sealed record Phrase(int Id, bool Hidden);
}
