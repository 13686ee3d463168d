using Duneshift.Services.Duels;
using Duneshift.Services.Players;
using Duneshift.Services.Races;

namespace Duneshift.Services.Functions.Duels;

/// <summary>Records how a duel ended. A player who left has lost, and pays at once.</summary>
internal sealed class EndDuel : ServiceFunction<EndDuelRequest, EndDuelReply>
{
    public override bool IsForServer => true;

    public override EndDuelReply Answer(Call call, EndDuelRequest note)
    {
        if (Duel.Find(call.Data, note.DuelId) is not { } duel) throw Refusal.BadRequest(RefusalReason.UnknownDuel, $"There is no duel {note.DuelId}");
        switch (note.End)
        {
            case DuelEnd.Finished when IsPossible(call.As(note.Player), duel, note.Milliseconds):
                duel.Finish(note.Player, note.Milliseconds, call.Now);
                break;
            case DuelEnd.Left:
                duel.Desert(call.As(note.Player));
                break;
            case DuelEnd.Cancelled:
                duel.Cancel();
                break;
        }

        duel.Save(call.Data);
        if (duel.Leaver == note.Player) TakeStake(call.As(note.Player), duel);
        return new EndDuelReply(Noted: true);
    }

    private static void TakeStake(Call leaver, Duel duel)
    {
        // Another race may have begun in the meantime.
        OpenBet.Matched(leaver, duel.RaceOf(leaver.Player.Id))?.Take(leaver);
    }

    /// <summary>
    /// False if none of the player's cars could have reached the finish line in that time. Who has deleted the account has none left.
    /// </summary>
    private static bool IsPossible(Call call, Duel duel, long milliseconds) => !Accounts.IsDeleted(call.Data, call.Player.Id)
        && milliseconds / 1000.0 * PaidTime.MostMetresPerSecond(call) >= duel.Way;
}
