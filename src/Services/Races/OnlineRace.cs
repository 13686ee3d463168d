using Duneshift.Services.Duels;
using Duneshift.Services.Friends;
using Duneshift.Services.Functions;
using Duneshift.Services.Players;

namespace Duneshift.Services.Races;

/// <summary>Decides who has won a race of two. Clients only report what they saw.</summary>
internal static class OnlineRace
{
    /// <summary>The car sums up its way in small steps, which may end some metres off the line.</summary>
    private const double Tolerance = 0.98;

    /// <summary>Records the player's report, and returns whether the outcome is now known.</summary>
    public static bool IsDecided(Call call, UpdateScoreParams race)
    {
        if (!race.Kind.IsDuel() || Duel.Of(call, race.startTime) is not { } duel) return true;
        duel.Claim(call.Player.Id, race, RaceStarts.HadFuel(call.Player, race.startTime), call.Now);
        duel.Save(call.Data);
        return duel.IsDecided(call.Now);
    }

    /// <summary>The result with the winner and the opponent that the services have on record.</summary>
    public static UpdateScoreParams Judge(Call call, UpdateScoreParams race, OpenBet? bet, PaidTime time)
    {
        if (!race.Kind.IsDuel()) return race;
        var player = call.Player.Id;
        if (Duel.Of(call, race.startTime) is { } duel)
        {
            var win = duel.Decide(player, call.Now);
            duel.Save(call.Data);
            return race with
            {
                win = time.Allows(win, duel.Way) ? win : 0,
                opponentId = duel.OpponentOf(player),
                Kind = duel.IsAmongStrangers ? RaceKind.Duel : race.Kind,
            };
        }

        // There is no record of a race against this person, so ignore the name.
        if (!Accounts.IsRival(call.Data, race.opponentId)) race = race with { opponentId = null };
        if (!IsAmongFriends(call, race)) race = race with { Kind = RaceKind.Duel };
        // Two players whose race never began: nobody has won.
        if (bet != null && !bet.IsAgainstBot(call)) return race with { win = 0 };
        return race.win > 0 && !CanHaveWon(call, race, bet) ? race with { win = 0 } : race;
    }

    /// <summary>What the opponent earned with the same race; nothing in a race of one.</summary>
    public static (int BaseCoins, int ExtraCoins, int Xp)? PayOfOpponent(Call call, UpdateScoreParams race, OpenBet? bet)
    {
        if (!race.Kind.IsDuel()) return null;
        var duel = Duel.Of(call, race.startTime);
        var opponent = duel?.OpponentOf(call.Player.Id) ?? "";
        var pay = new RacePay(call.Tables.Economy, race with
        {
            win = -race.win,
            // A bot drives about as well as the player.
            overtakes = duel?.Overtakes.GetValueOrDefault(opponent) ?? race.overtakes * Random.Shared.Next(70, 120) / 100,
            distance = duel?.Distances.GetValueOrDefault(opponent, race.distance) ?? race.distance,
        }, isFirst: false);
        return (pay.BaseCoins + (bet?.StakeFor(call, -race.win) ?? 0), pay.ExtraCoins, pay.Xp(hadFuel: duel?.WithoutFuel.Contains(opponent) != true));
    }

    /// <summary>Whether two friends have raced each other. One of them may be a simulated driver.</summary>
    /// <param name="race">After <see cref="Judge"/>, which removes opponents that aren't on record.</param>
    public static bool IsAmongFriends(Call call, UpdateScoreParams race) => race.opponentId is { } opponent && FriendList.Has(call, opponent);

    /// <summary>Whether a win against a bot is plausible: its time must be enough for the car and the distance.</summary>
    private static bool CanHaveWon(Call call, UpdateScoreParams race, OpenBet? bet)
    {
        // Without a stake the distance isn't known, but no room has a shorter one.
        var way = (bet?.RoomOf(call).RaceDistance ?? call.Tables.RoomList.Min(room => room.RaceDistance)) * Tolerance;
        var seconds = RaceStarts.SecondsSince(race.startTime, call.Now) - HostedServices.SecondsToStart;
        return race.startTime > 0 && race.distance >= way && way / PaidTime.Of(call).MetresPerSecond(race) <= seconds + 1;
    }
}
