using Duneshift.Services.Friends;

namespace Duneshift.Services.Functions.Login;

/// <summary>Deletes the player's account. Its secret opens nothing any more, not even a new account.</summary>
internal sealed class DeletePlayer : ServiceFunction<DeletePlayerRequest, DeletePlayerReply>
{
    private static readonly string[] m_Tables =
    [
        "sessions", "requests", "balances", "ledger", "items", "statistics", "documents", "payments", "tickets", "friends", "friend_requests",
        "friend_gifts", "invites",
    ];

    public override DeletePlayerReply Answer(Call call, DeletePlayerRequest wish)
    {
        var account = call.Player.Id;
        call.Data.Run("UPDATE accounts SET deleted = 1, name = '', avatar = NULL WHERE id = $1", account);
        FriendGifts.Settle(call);
        FriendList.TellOfChange(call);
        // Removes the player from everybody else's records.
        call.Data.Run("DELETE FROM friends WHERE friend = $1 AND account IN (SELECT friend FROM friends WHERE account = $1)", account);
        call.Data.Run("DELETE FROM friend_requests WHERE source = $1", account);
        call.Data.Run("DELETE FROM friend_gifts WHERE sender = $1", account);
        foreach (var table in m_Tables) call.Data.Run($"DELETE FROM {table} WHERE account = $1", account);
        // Keep the keys of devices, so that these are told about the deletion. A later sign-in starts a new account, even with
        // the same identity.
        call.Data.Run("DELETE FROM identity_tokens WHERE identity IN (SELECT identity FROM logins WHERE account = $1)", account);
        call.Data.Run("DELETE FROM identities WHERE (kind, id) IN (SELECT kind, identity FROM logins WHERE account = $1)", account);
        call.Data.Run("DELETE FROM logins WHERE account = $1 AND kind <> 'Custom'", account);
        return new DeletePlayerReply(Deleted: true);
    }
}
