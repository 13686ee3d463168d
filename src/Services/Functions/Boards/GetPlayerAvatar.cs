using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Boards;

/// <summary>Where a player's picture is found.</summary>
internal sealed class GetPlayerAvatar : UntypedFunction
{
    public override object Answer(Call call) =>
        new { Accounts.Find(call, call.Arguments<Values>().PlayerId).Profile().AvatarUrl };

    private sealed record Values(string? PlayerId);
}
