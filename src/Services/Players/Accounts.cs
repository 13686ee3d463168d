using System.Security.Cryptography;
using Duneshift.Services.Functions;
using Duneshift.Services.Storage;
using Duneshift.Services.Tables;

namespace Duneshift.Services.Players;

internal static class Accounts
{
    public static bool IsDeleted(Database data, string id) =>
        data.Value<long>("SELECT deleted FROM accounts WHERE id = $1", id) == 1;

    public static bool Exists(Database data, string id) =>
        data.Value<long>("SELECT count(*) FROM accounts WHERE id = $1 AND deleted = 0", id) == 1;

    /// <summary>Another player, or who asks when none is named.</summary>
    public static Player Find(Call call, string? id)
    {
        if (id == null) return call.Player;
        return Exists(call.Data, id) ? call.PlayerWith(id) : throw new Refusal(404, RefusalReason.UnknownPlayer, "There is no such player");
    }

    /// <summary>Whether it is a real player and not a simulated driver.</summary>
    public static bool IsPerson(Database data, string id) =>
        data.Value<long>("SELECT count(*) FROM accounts WHERE id = $1 AND secret IS NOT NULL", id) == 1;

    /// <summary>Whether it is a simulated driver.</summary>
    public static bool IsRival(Database data, string? id) =>
        data.Value<long>("SELECT count(*) FROM accounts WHERE id = $1 AND secret IS NULL", id) == 1;

    /// <summary>A new player with what everybody starts with.</summary>
    /// <param name="secret">Opens the account from now on; as it is stored.</param>
    public static string Create(Database data, GameTables tables, string secret, long now)
    {
        var id = RandomNumberGenerator.GetHexString(16);
        // The device may have made an account before, from which it was unlinked.
        data.Run("UPDATE accounts SET secret = id WHERE secret = $1", secret);
        data.Run("INSERT INTO accounts (id, secret, created) VALUES ($1, $2, $3)", id, secret, now);
        Logins.Add(data, LoginKind.Custom, secret, id);
        var player = new Player(data, tables, id, now);
        player.Wallet.Earn(Currency.Coins, tables.Economy.Start.CO, "Start");
        player.Wallet.Earn(Currency.Diamonds, tables.Economy.Start.DI, "Start");
        foreach (var car in tables.Economy.Start.Cars) player.Belongings.Add(car, ItemClass.Vehicle);
        player.ShowAvatar(Preferences.Of(player).EquippedExpressions.EquippedAvatar);
        return id;
    }
}
