using Duneshift.Services.Duels;

namespace Duneshift.Services.Functions.Duels;

/// <summary>Both players are ready for the countdown.</summary>
internal sealed class BeginDuel : UntypedFunction
{
    public override bool IsForServer => true;

    public override object Answer(Call call)
    {
        var wish = call.Arguments<Values>();
        return new { DuelId = Duel.Begin(call, wish.First, wish.Second) };
    }

    private sealed record Values(string First, string Second);
}
