using Duneshift.Services.Duels;
using Duneshift.Services.Friends;
using Duneshift.Services.Functions;
using Duneshift.Services.Players;

namespace Duneshift.Services.Races;

/// <summary>Who has won a race of two. A client only says what it saw.</summary>
internal static class OnlineRace
{
    /// <summary>The car sums up its way in small steps, which may end some metres off the line.</summary>
    private const double Tolerance = 0.98;

    /// <summary>Notes the player's word, and answers whether the outcome is known with it.</summary>
    public static bool IsDecided(Call call, RaceReport race)
    {
        if (!race.Kind.IsDuel() || Duel.Of(call, race.StartTime) is not { } duel) return true;
        duel.Claim(call.Player.Id, race, call.Now);
        duel.Save(call.Data);
        return duel.OutcomeOf(call.Player.Id, call.Now) != null;
    }

    /// <summary>The race as it ended by the books, and against whom.</summary>
    public static RaceReport Judge(Call call, RaceReport race, OpenBet? bet)
    {
        if (!race.Kind.IsDuel()) return race;
        var player = call.Player.Id;
        if (Duel.Of(call, race.StartTime) is { } duel)
            return race with { Win = duel.OutcomeOf(player, call.Now) ?? 0, OpponentId = duel.OpponentOf(player) };
        // Whoever names a person raced them by no book.
        if (!Accounts.IsRival(call.Data, race.OpponentId)) race = race with { OpponentId = null };
        // Two people whose race never began have nothing to settle.
        if (bet != null && !bet.IsAgainstBot(call)) return race with { Win = 0 };
        return race.Win > 0 && !CanHaveWon(call, race, bet) ? race with { Win = 0 } : race;
    }

    /// <summary>What the opponent earned with the same race; nothing in a race of one.</summary>
    public static (int BaseCoins, int ExtraCoins, int Xp)? PayOfOpponent(Call call, RaceReport race, OpenBet? bet)
    {
        if (!race.Kind.IsDuel()) return null;
        // A bot drives about as well as the player.
        var overtakes = Duel.Of(call, race.StartTime) is { } duel
            ? duel.Overtakes.GetValueOrDefault(duel.OpponentOf(call.Player.Id))
            : race.Overtakes * Random.Shared.Next(70, 120) / 100;
        var pay = new RacePay(call.Tables.Economy, race with { Win = -race.Win, Overtakes = overtakes }, isFirst: false);
        return (pay.BaseCoins + (bet?.StakeFor(call, -race.Win) ?? 0), pay.ExtraCoins, pay.Xp(hadFuel: true));
    }

    /// <summary>Whether two friends have raced each other. One of them may be a player of the services' own.</summary>
    /// <param name="race">As it was judged: by then it names only whom the player has raced by the books.</param>
    public static bool IsAmongFriends(Call call, RaceReport race) => race.OpponentId is { } opponent && FriendList.Has(call, opponent);

    /// <summary>Nobody sees a race against a bot, but its time has to be enough for the car and the way.</summary>
    private static bool CanHaveWon(Call call, RaceReport race, OpenBet? bet)
    {
        // Without a stake it was no shorter than any other.
        var rooms = call.Tables.RoomList;
        var way = (bet != null ? rooms[bet.RoomId].RaceDistance : rooms.Min(room => room.RaceDistance)) * Tolerance;
        var seconds = call.Now - race.StartTime - HostedServices.SecondsToStart;
        return race.StartTime > 0 && race.Distance >= way && way / PaidTime.Of(call).MetresPerSecond(race) <= seconds + 1;
    }
}
