namespace Duneshift.Services.Functions.Store;

/// <summary>Gives the day's free fuel to a player without any.</summary>
internal sealed class UseFuelOffer : ServiceFunction<UseFuelOfferRequest, FuelReply>
{
    public override FuelReply Answer(Call call, UseFuelOfferRequest wish) =>
        call.Player.Tank.TakeOffer() ? new FuelReply() : throw Refusal.BadRequest(RefusalReason.NotClaimable, "There is no free fuel now");
}
