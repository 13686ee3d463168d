using Duneshift.Services.Friends;

namespace Duneshift.Services.Functions.Friends;

/// <summary>
/// News that the player's game should get at once. Games ask for it all the time; the server holds each request until there is
/// some.
/// </summary>
internal sealed class TakeMessages : ServiceFunction<TakeMessagesRequest, TakeMessagesReply>
{
    public override TakeMessagesReply Answer(Call call, TakeMessagesRequest wish)
    {
        Companions.CatchUp(call);
        return call.Push.Take(call.Session, call.Player.Id, wish.Received);
    }
}
