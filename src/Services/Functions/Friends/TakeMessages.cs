using Duneshift.Services.Friends;

namespace Duneshift.Services.Functions.Friends;

/// <summary>What the player's game should know at once. Games ask all the time; the programs that serve them hold the question.</summary>
internal sealed class TakeMessages : ServiceFunction<TakeMessagesRequest, TakeMessagesReply>
{
    public override TakeMessagesReply Answer(Call call, TakeMessagesRequest wish)
    {
        Companions.CatchUp(call);
        return new TakeMessagesReply(call.Push.Take(call.Session, call.Player.Id));
    }
}
