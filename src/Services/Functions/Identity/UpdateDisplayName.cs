using Duneshift.Services.Friends;
using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Identity;

/// <summary>Changes the player's name, if it is valid.</summary>
internal sealed class UpdateDisplayName : ServiceFunction<UpdateDisplayNameRequest, UpdateDisplayNameReply>
{
    public override UpdateDisplayNameReply Answer(Call call, UpdateDisplayNameRequest wish)
    {
        var name = DisplayName.Check(wish.DisplayName);
        call.Data.Run("UPDATE accounts SET name = $2 WHERE id = $1", call.Player.Id, name);
        call.TellOfChange(call.Player.Id);
        FriendList.TellOfChange(call);
        return new UpdateDisplayNameReply(name);
    }
}
