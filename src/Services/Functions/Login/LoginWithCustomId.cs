using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Login;

/// <summary>Opens the account that belongs to a secret of the device, and creates it the first time.</summary>
internal sealed class LoginWithCustomId : LoginFunction<LoginWithCustomIdRequest>
{
    public override LoginReply Answer(Call call, LoginWithCustomIdRequest wish)
    {
        var secret = DeviceSecret.Check(wish.CustomId);
        var known = Logins.Find(call.Data, LoginKind.Custom, secret);
        if (known == null && call.AllowsAccount?.Invoke() == false)
            throw new Refusal(429, RefusalReason.TooManyAccounts, "Too many new accounts come from this address; try again later");

        var id = known ?? Accounts.Create(call.Data, call.Tables, secret, call.Now);
        Flag.SetCountry(call.PlayerWith(id), wish.Country);
        return Open(call, id, isNew: known == null);
    }
}
