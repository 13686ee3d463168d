using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Customization;

/// <summary>Keeps what the player wears and says, for all their devices and for those who meet them.</summary>
internal sealed class UpdateUserPreferences : UntypedFunction
{
    public override object Answer(Call call)
    {
        if (call.Arguments<Values>().UserPreferences is not { EquippedExpressions: not null } preferences)
            throw Refusal.BadRequest("InvalidArguments", "UserPreferences is missing");
        preferences.Save(call.Player, call.Tables);
        return new { UserPreferences = Preferences.Of(call.Player), call.Player.Profile().AvatarUrl };
    }

    private sealed record Values(Preferences? UserPreferences);
}
