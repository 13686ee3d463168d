using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Store;

/// <summary>Keeps the order of the player's cars for all their devices.</summary>
internal sealed class UpdateGaragePositions : UntypedFunction
{
    public override object Answer(Call call)
    {
        call.Arguments<Values>().GaragePositions.Save(call.Player);
        return new { Saved = true };
    }

    private sealed record Values(GarageLayout GaragePositions);
}
