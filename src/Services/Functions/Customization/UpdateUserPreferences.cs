using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Customization;

/// <summary>Stores the player's choice of gear and chats for all their devices and for other players.</summary>
internal sealed class UpdateUserPreferences : ServiceFunction<UpdateUserPreferencesRequest, UpdateUserPreferencesResponse>
{
    public override UpdateUserPreferencesResponse Answer(Call call, UpdateUserPreferencesRequest wish)
    {
        if (wish.UserPreferences.EquippedExpressions is not { } worn)
            throw Refusal.BadRequest(RefusalReason.InvalidArguments, "EquippedExpressions are missing");
        Preferences.Save(call, worn, wish.Chosen);
        call.TellOfChange(call.Player.Id);
        return new UpdateUserPreferencesResponse(Preferences.Of(call.Player), call.Player.Profile().AvatarUrl);
    }
}
