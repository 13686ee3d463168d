using Duneshift.Services.Friends;

namespace Duneshift.Services.Functions.Friends;

/// <summary>What the player's game should know at once. Games ask all the time; the programs that serve them hold the question.</summary>
internal sealed class TakeMessages : UntypedFunction
{
    public override object Answer(Call call)
    {
        Companions.CatchUp(call);
        return new { Messages = call.Push.Take(call.Session, call.Player.Id) };
    }
}
