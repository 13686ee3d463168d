using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Login;

/// <summary>Opens the account that belongs to a secret of the device, and creates it the first time.</summary>
internal sealed class LoginWithCustomId : LoginFunction
{
    public override object Answer(Call call)
    {
        var secret = DeviceSecret.Check(call.Arguments<Values>().CustomId);
        var known = Logins.Find(call.Data, LoginKind.Custom, secret);
        if (known == null && call.AllowsAccount?.Invoke() == false)
            throw new Refusal(429, "TooManyAccounts", "Too many new accounts come from this address; try again later");

        var id = known ?? Accounts.Create(call.Data, call.Tables, secret, call.Now);
        Requests.ForgetOld(call.Data, call.Now);
        Flag.ComeFrom(call.PlayerWith(id), call.Tables, call.Arguments<Values>().Country);
        return Open(call, id, isNew: known == null);
    }

    /// <param name="Country">Where the player's machine stands, by its two letters.</param>
    private sealed record Values(string? CustomId, string? Country);
}
