using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Boards;

/// <summary>What everybody may know about a player.</summary>
internal sealed class GetProfile : ServiceFunction
{
    public override object Answer(Call call)
    {
        var player = call.PlayerWith(call.Arguments<Values>().PlayerId);
        if (!Accounts.Exists(call.Data, player.Id)) throw new Refusal(404, "UnknownPlayer", "There is no such player");
        var profile = player.Profile();
        return new
        {
            PlayerId = player.Id,
            profile.DisplayName,
            profile.AvatarUrl,
            Statistics = Board.ShownOf(call, player.Id).Select(each => new { Name = each.Key, each.Value }),
            Preferences.Of(player).EquippedExpressions,
        };
    }

    private sealed record Values(string PlayerId);
}
