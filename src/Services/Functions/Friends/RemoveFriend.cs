using Duneshift.Services.Friends;

namespace Duneshift.Services.Functions.Friends;

/// <summary>Ends a friendship, for both.</summary>
internal sealed class RemoveFriend : UntypedFunction
{
    public override object Answer(Call call)
    {
        var friend = call.Arguments<Values>().FriendId;
        FriendList.Remove(call, friend);
        return new { Removed = friend };
    }

    private sealed record Values(string FriendId);
}
