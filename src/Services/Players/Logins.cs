using Duneshift.Services.Functions;
using Duneshift.Services.Storage;

namespace Duneshift.Services.Players;

/// <summary>
/// Which account a secret or an outer identity opens. Each opens one; an account may be opened from several devices, and by one
/// identity of each kind.
/// </summary>
internal static class Logins
{
    private const int MostDevices = 100;

    public static string? Find(Database data, LoginKind kind, string identity) =>
        data.Value<string>("SELECT account FROM logins WHERE kind = $1 AND identity = $2", $"{kind}", identity);

    /// <summary>Links an identity to the player's account, and unlinks it from any other.</summary>
    /// <param name="isForced">Also when another account loses it by that.</param>
    public static void Link(Call call, LoginKind kind, string identity, bool isForced)
    {
        var owner = Find(call.Data, kind, identity);
        if (owner == call.Player.Id) return;
        if (owner != null && !isForced) throw new Refusal(409, RefusalReason.AlreadyLinked, "The identity belongs to another account", CodeOf(kind));
        if (kind != LoginKind.Custom) Delete(call, kind);
        else if (call.Data.Value<long>("SELECT count(*) FROM logins WHERE account = $1", call.Player.Id) >= MostDevices)
            throw Refusal.BadRequest(RefusalReason.TooManyDevices, $"No more than {MostDevices} devices open one account");
        Add(call.Data, kind, identity, call.Player.Id);
    }

    public static void Unlink(Call call, LoginKind kind)
    {
        Delete(call, kind);
        CheckWayIn(call);
    }

    /// <summary>False for an identity that doesn't open the player's account.</summary>
    public static bool Remove(Call call, LoginKind kind, string identity)
    {
        if (Find(call.Data, kind, identity) != call.Player.Id) return false;
        call.Data.Run("DELETE FROM logins WHERE kind = $1 AND identity = $2", $"{kind}", identity);
        CheckWayIn(call);
        return true;
    }

    public static void Add(Database data, LoginKind kind, string identity, string account) => data.Run(
        "INSERT INTO logins (kind, identity, account) VALUES ($1, $2, $3) ON CONFLICT DO UPDATE SET account = excluded.account",
        $"{kind}", identity, account);

    private static void Delete(Call call, LoginKind kind) =>
        call.Data.Run("DELETE FROM logins WHERE account = $1 AND kind = $2", call.Player.Id, $"{kind}");

    /// <summary>Refuses a request that has taken the last way into the account, which undoes it.</summary>
    private static void CheckWayIn(Call call)
    {
        if (call.Data.Value<long>("SELECT count(*) FROM logins WHERE account = $1", call.Player.Id) == 0)
            throw Refusal.BadRequest(RefusalReason.LastWayIn, "Nobody could open the account any more");
    }

    private static int CodeOf(LoginKind kind) => kind switch
    {
        LoginKind.Facebook => RefusalReply.FacebookAlreadyLinked,
        LoginKind.Apple => RefusalReply.AppleAlreadyClaimed,
        _ => 0,
    };
}
