using Duneshift.Services.Players;
using Duneshift.Services.Races;

namespace Duneshift.Services.Functions.Races;

/// <summary>Settles a race: pays coins and experience, the stake, and on the challenge ladder the next level with its reward.</summary>
internal sealed class UpdateScore : ServiceFunction
{
    public override bool TakesEffectOnce => true;

    /// <summary>Both have to say how a race of two ended, unless the other doesn't in time.</summary>
    public override object? Delay(Call call)
    {
        var report = call.Arguments<RaceReport>();
        RaceCheck.Check(call, report);
        return OnlineRace.IsDecided(call, report) ? null : new { BetResolved = false };
    }

    public override object Answer(Call call)
    {
        var (report, player) = (call.Arguments<RaceReport>(), call.Player);
        var start = report.Kind == RaceKind.TestDrive ? null : RaceStarts.End(player, report.StartTime);
        var bet = report.Kind.IsDuel() && start != null ? OpenBet.Of(player, start.Time) : null;
        var time = PaidTime.Of(call);
        var race = OnlineRace.Judge(call, ChallengeLadder.Judge(call, time.Cut(report)), bet);
        var (coinsBefore, levelBefore) = (player.Wallet.Coins, player.Level);

        var pay = new RacePay(call.Tables.Economy, race, player.Statistics["TutorialCount"] == 0);
        var (baseCoins, extraCoins) = PayCoins(call, race, pay, bet, time);
        if (race.Kind == RaceKind.Challenge && race.Win > 0) ChallengeLadder.Climb(call, time);
        player.Statistics[RacePay.LastCoins] =
            race.Kind is RaceKind.Endless or RaceKind.Challenge || (race.Kind.IsDuel() && race.Win > 0) ? player.Wallet.Coins - coinsBefore : 0;

        // Whoever raced without a connection, or after the fuel was given back, pays for it now.
        var hadFuel = race.Kind == RaceKind.TestDrive || (start?.Fuel ?? player.Tank.StartRace()) != RaceFuel.None;
        var xp = pay.Xp(hadFuel);
        if (!race.IsCalledOff)
        {
            Career.Count(player, race, RankedPoints(call, race, start), isForStake: bet != null);
            if (race.Kind.IsDuel()) CountOpponent(call, race);
        }

        player.Statistics.Add("xp", xp);
        if (player.Level > levelBefore && call.Tables.Economy.LevelUpFillsTank) player.Tank.FillUp();

        var theirs = OnlineRace.PayOfOpponent(call, race, bet);
        return new
        {
            BalanceChange = player.Wallet.Coins - coinsBefore,
            VirtualCurrency = Currency.Coins,
            PlayerBaseCoins = baseCoins,
            PlayerExtraCoins = extraCoins,
            Xp = xp,
            OpponentBaseCoins = theirs?.BaseCoins,
            OpponentExtraCoins = theirs?.ExtraCoins,
            XpOpponent = theirs?.Xp,
            race.Win,
            BetResolved = true,
        };
    }

    public override object Standing(Call call) => new
    {
        Balance = call.Player.Wallet.Coins,
        TotalXp = call.Player.Statistics["xp"],
        STATS = Career.Of(call.Player),
        ChallengeMode = ChallengeLadder.Of(call.Player),
        RoomProgress = RoomProgress.Of(call.Player, call.Tables.RoomList.Length),
        FUEL = call.Player.Tank.Read(),
    };

    /// <summary>Pays the result and the stake, as far as the player's time covers them.</summary>
    private static (int Base, int Extra) PayCoins(Call call, RaceReport race, RacePay pay, OpenBet? bet, PaidTime time)
    {
        var paid = time.Take(race, pay.BaseCoins + pay.ExtraCoins + (bet?.CoinsFor(call, race.Win) ?? 0));
        var baseCoins = Math.Min(paid, pay.BaseCoins);
        var extraCoins = Math.Min(paid - baseCoins, pay.ExtraCoins);
        call.Player.Wallet.Earn(Currency.Coins, baseCoins + extraCoins, race.Kind + " race");
        return (baseCoins + (bet?.Settle(call, race.Win, paid - baseCoins - extraCoins) ?? 0), extraCoins);
    }

    private static void CountOpponent(Call call, RaceReport race)
    {
        if (OnlineRace.IsAmongFriends(call, race)) call.Player.Statistics.Add("FriendMatchCount", 1);
        if (race.OpponentId == null) return;
        MatchHistory.Add(call.Player, race.OpponentId, race.Win);
        Skill.Learn(call, race.OpponentId, race.Win);
    }

    /// <summary>
    /// Saved time buys no place on the board: only what fits the time since the race's own start counts there, and nothing of
    /// a race whose start the services never saw.
    /// </summary>
    private static int RankedPoints(Call call, RaceReport race, RaceStarts.Start? start) => start == null
        ? 0
        : (int)Math.Clamp((call.Now - start.Time) * call.Tables.Economy.RaceLimits.PointsPerSecond, 0, race.Score);
}
