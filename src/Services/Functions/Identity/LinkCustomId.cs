using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Identity;

/// <summary>Lets a device open the player's account.</summary>
internal sealed class LinkCustomId : UntypedFunction
{
    public override object Answer(Call call)
    {
        var wish = call.Arguments<Values>();
        Logins.Link(call, LoginKind.Custom, DeviceSecret.Check(wish.CustomId), wish.ForceLink);
        return new { Linked = true };
    }

    private sealed record Values(string CustomId, bool ForceLink);
}
