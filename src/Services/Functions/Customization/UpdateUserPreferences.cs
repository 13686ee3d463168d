using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Customization;

/// <summary>Keeps what the player wears and says, for all their devices and for those who meet them.</summary>
internal sealed class UpdateUserPreferences : ServiceFunction<UpdateUserPreferencesRequest, UpdateUserPreferencesResponse>
{
    public override UpdateUserPreferencesResponse Answer(Call call, UpdateUserPreferencesRequest wish)
    {
        if (wish.UserPreferences.EquippedExpressions is not { } worn) throw Refusal.BadRequest("InvalidArguments", "EquippedExpressions are missing");
        Preferences.Save(call, worn, wish.Chosen);
        return new UpdateUserPreferencesResponse(Preferences.Of(call.Player), call.Player.Profile().AvatarUrl);
    }
}
