using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Boards;

/// <summary>A profile with the player's coins, by which people recognise an account of their own.</summary>
internal sealed class GetProfileWithGold : ServiceFunction<GetProfileWithGoldRequest, GetProfileReply>
{
    public override GetProfileReply Answer(Call call, GetProfileWithGoldRequest wish) =>
        new GetProfile().Answer(call, new GetProfileRequest(wish.PlayerId, wish.StoreId, wish.WithGarageWorth)) with
        {
            Gold = Accounts.Find(call, wish.PlayerId).Wallet.Coins,
        };
}
