using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Store;

/// <summary>Keeps the order of the player's cars for all their devices.</summary>
internal sealed class UpdateGaragePositions : ServiceFunction<UpdateGaragePositionsRequest, UpdateGaragePositionsReply>
{
    public override UpdateGaragePositionsReply Answer(Call call, UpdateGaragePositionsRequest wish)
    {
        GaragePlaces.Save(call.Player, wish.GaragePositions);
        return new UpdateGaragePositionsReply(Saved: true);
    }
}
