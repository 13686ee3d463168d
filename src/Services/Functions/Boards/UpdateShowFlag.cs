using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Boards;

/// <summary>Shows or hides the player's country to others.</summary>
internal sealed class UpdateShowFlag : UntypedFunction
{
    public override object Answer(Call call)
    {
        Flag.Show(call.Player, call.Tables, call.Arguments<Values>().ShowFlag > 0);
        return new { countryUN = Flag.Of(call.Player) };
    }

    private sealed record Values(int ShowFlag);
}
