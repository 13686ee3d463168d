using Duneshift.Services.Friends;

namespace Duneshift.Services.Functions.Friends;

/// <summary>Says yes or no to somebody who would like to be a friend.</summary>
internal sealed class HandleFriendRequest : UntypedFunction
{
    public override object Answer(Call call)
    {
        var wish = call.Arguments<Values>();
        FriendRequests.Answer(call, wish.SourceId, wish.Accept == 1);
        return new { Handled = true };
    }

    private sealed record Values(string SourceId, int Accept);
}
