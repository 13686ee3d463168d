using Duneshift.Services.Friends;
using Duneshift.Services.Players;
using Duneshift.Services.Push;

namespace Duneshift.Services.Functions.Login;

/// <summary>Opens the account that belongs to a secret of the device, and creates it the first time.</summary>
internal sealed class LoginWithCustomId : ServiceFunction
{
    /// <summary>Clients know by this number that they need a new secret.</summary>
    private const int AccountDeleted = 1322;

    private const int ShortestSecret = 16;
    private const int LongestSecret = 100;

    public override bool NeedsSession => false;

    public override object Answer(Call call)
    {
        var secret = call.Arguments<Values>().CustomId ?? "";
        if (secret.Length is < ShortestSecret or > LongestSecret)
            throw Refusal.BadRequest("InvalidCustomId", $"A custom id has {ShortestSecret} to {LongestSecret} characters");

        var known = Accounts.Find(call.Data, secret);
        if (known != null && Accounts.IsDeleted(call.Data, known))
            throw new Refusal(403, "AccountDeleted", "The account has been deleted", AccountDeleted);
        if (known == null && call.AllowsAccount?.Invoke() == false)
            throw new Refusal(429, "TooManyAccounts", "Too many new accounts come from this address; try again later");

        var id = known ?? Accounts.Create(call.Data, call.Tables, secret, call.Now);
        Requests.ForgetOld(call.Data, call.Now);
        Flag.ComeFrom(call.PlayerWith(id), call.Tables, call.Arguments<Values>().Country);
        foreach (var friend in FriendList.Of(call.As(id))) call.As(id).Tell(friend, MessageType.Online);
        return new
        {
            PlayerId = id,
            SessionTicket = Sessions.Open(call.Data, id, call.Now),
            NewlyCreated = known == null,
            Entity = new { Id = id, Type = "player" },
            Info = Info(call, call.PlayerWith(id)),
        };
    }

    private static object Info(Call call, Player player) => new
    {
        Profile = player.Profile(),
        Inventory = player.Belongings.List(),
        Currencies = player.Wallet.Balances(),
        call.Tables.TitleData,
        ReadOnlyData = player.ReadOnlyData(),
    };

    /// <param name="Country">Where the player's machine stands, by its two letters.</param>
    private sealed record Values(string? CustomId, string? Country);
}
