using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Boards;

/// <summary>Shows or hides the player's country to others.</summary>
internal sealed class UpdateShowFlag : ServiceFunction<UpdateShowFlagRequest, UpdateShowFlagReply>
{
    public override UpdateShowFlagReply Answer(Call call, UpdateShowFlagRequest wish)
    {
        Flag.Show(call.Player, wish.ShowFlag > 0);
        return new UpdateShowFlagReply(Flag.Of(call.Player));
    }
}
