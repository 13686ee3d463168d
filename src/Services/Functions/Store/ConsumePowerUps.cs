using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Store;

/// <summary>Uses up what a player has chosen for a race.</summary>
internal sealed class ConsumePowerUps : UntypedFunction
{
    public override bool TakesEffectOnce => true;

    public override object Answer(Call call)
    {
        var wish = call.Arguments<Values>().PowerUpsToConsume ?? [];
        return new { Consumed = wish.Distinct().Count(type => PowerUps.Take(call.Player, type)) };
    }

    public override object Standing(Call call) => new { NewPowerUps = PowerUps.Of(call.Player) };

    private sealed record Values(PowerUp[]? PowerUpsToConsume);
}
