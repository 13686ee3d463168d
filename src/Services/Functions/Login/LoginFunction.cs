using Duneshift.Services.Friends;
using Duneshift.Services.Players;
using Duneshift.Services.Push;

namespace Duneshift.Services.Functions.Login;

/// <summary>The base of all logins.</summary>
internal abstract class LoginFunction<TRequest> : ServiceFunction<TRequest, LoginReply> where TRequest : IRequest<LoginReply>
{
    public sealed override bool NeedsSession => false;

    /// <summary>Opens a session, and returns the data that the client needs at the start.</summary>
    protected static LoginReply Open(Call call, string id, bool isNew)
    {
        if (Accounts.IsDeleted(call.Data, id))
            throw new Refusal(403, RefusalReason.AccountDeleted, "The account has been deleted", RefusalReply.AccountDeleted);
        var player = call.PlayerWith(id);
        player.Wallet.FoldLedger();
        // A reconnect after a short break is no news to friends.
        if (!player.IsOnline)
            foreach (var friend in FriendList.Of(call.As(id))) call.As(id).Tell(friend, MessageType.Online);
        player.SeenNow();
        return new LoginReply(id, Sessions.Open(call.Data, id, call.Now), isNew, new LoginEntity(id, "player"), new LoginInfo(
            player.Profile(), player.Belongings.List(), player.Wallet.Balances(), call.Tables.TitleData, player.ReadOnlyData(),
            player.Statistics.Count(PublicStatistic.Xp)));
    }

    /// <summary>Opens the account linked to an outer identity. Never creates one.</summary>
    protected static LoginReply OpenBy(Call call, LoginKind kind, string token) =>
        Logins.Find(call.Data, kind, Identities.Of(call.Data, kind, token)) is { } account
            ? Open(call, account, isNew: false)
            : throw new Refusal(404, RefusalReason.UnknownPlayer, "No account belongs to this identity");
}
