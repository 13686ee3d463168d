using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Identity;

/// <summary>Gives the player another name, if it is one.</summary>
internal sealed class UpdateDisplayName : UntypedFunction
{
    public override object Answer(Call call)
    {
        var name = DisplayName.Check(call.Arguments<Values>().DisplayName);
        call.Data.Run("UPDATE accounts SET name = $2 WHERE id = $1", call.Player.Id, name);
        return new { DisplayName = name };
    }

    private sealed record Values(string? DisplayName);
}
