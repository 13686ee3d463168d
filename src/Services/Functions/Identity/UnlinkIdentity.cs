using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Identity;

/// <summary>Lets an outer identity open the player's account no more. Its devices still do.</summary>
internal sealed class UnlinkIdentity : UntypedFunction
{
    public override object Answer(Call call)
    {
        var kind = call.Arguments<Values>().Kind;
        if (kind == LoginKind.Custom) throw Refusal.BadRequest("InvalidArguments", "A device is no outer identity");
        Logins.Unlink(call, kind);
        return new { Unlinked = true };
    }

    private sealed record Values(LoginKind Kind);
}
