using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Identity;

/// <summary>Answers whose account an outer identity opens; nothing when it opens none.</summary>
internal sealed class FindPlayerByIdentity : UntypedFunction
{
    public override object Answer(Call call)
    {
        var wish = call.Arguments<Values>();
        return new { wish.UserId, PlayerId = Logins.Find(call.Data, wish.Kind, wish.UserId) };
    }

    private sealed record Values(LoginKind Kind, string UserId);
}
