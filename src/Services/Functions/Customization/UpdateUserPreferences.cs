/*
 * Saves the player's choice through Preferences, then tells the player's other games of it each
 * time, but goes to FriendList only when the avatar has changed.
 */
using Duneshift.Services.Friends;
using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Customization;

/// <summary>Stores the player's choice of gear and chats for all their devices and for other players.</summary>
internal sealed class UpdateUserPreferences : ServiceFunction<UpdateUserPreferencesRequest, UpdateUserPreferencesResponse>
{
    public override UpdateUserPreferencesResponse Answer(Call call, UpdateUserPreferencesRequest wish)
    {
        if (wish.UserPreferences.EquippedExpressions is not { } worn)
            throw Refusal.BadRequest(RefusalReason.InvalidArguments, "EquippedExpressions are missing");
        // Has to be read before the save: read after it, both addresses would be equal and the
        // change would never be passed on.
        var before = call.Player.Profile().AvatarUrl;
        Preferences.Save(call, worn, wish.Chosen);
        var avatar = call.Player.Profile().AvatarUrl;
        call.TellOfChange(call.Player.Id);
        if (avatar != before) FriendList.TellOfChange(call);
        return new UpdateUserPreferencesResponse(Preferences.Of(call.Player), avatar);
    }
}
