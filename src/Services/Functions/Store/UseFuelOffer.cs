namespace Duneshift.Services.Functions.Store;

/// <summary>Gives the day's free fuel to whoever has run out of it.</summary>
internal sealed class UseFuelOffer : FuelSale
{
    public override object Answer(Call call)
    {
        if (!call.Player.Tank.TakeOffer()) throw Refusal.BadRequest("NotClaimable", "There is no free fuel now");
        return new { Given = true };
    }
}
