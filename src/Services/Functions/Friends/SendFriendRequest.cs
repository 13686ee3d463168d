using Duneshift.Services.Friends;

namespace Duneshift.Services.Functions.Friends;

/// <summary>Asks another player to be a friend.</summary>
internal sealed class SendFriendRequest : UntypedFunction
{
    public override object Answer(Call call)
    {
        FriendRequests.Send(call, call.Arguments<Values>().Destination);
        return new { Sent = true };
    }

    private sealed record Values(string Destination);
}
