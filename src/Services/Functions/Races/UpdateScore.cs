using Duneshift.Services.Duels;
using Duneshift.Services.Players;
using Duneshift.Services.Races;

namespace Duneshift.Services.Functions.Races;

/// <summary>Settles a race: pays coins and experience, the stake, and on the challenge ladder the next level with its reward.</summary>
internal sealed class UpdateScore : ServiceFunction<UpdateScoreParams, UpdateScoreReply>
{
    /// <summary>A race of two is settled once both players have reported its end, or one has taken too long.</summary>
    public override UpdateScoreReply? Delay(Call call, UpdateScoreParams report)
    {
        RaceCheck.Check(call, report);
        return OnlineRace.IsDecided(call, report) ? null : new UpdateScoreReply { BetResolved = false };
    }

    public override UpdateScoreReply Answer(Call call, UpdateScoreParams report)
    {
        var player = call.Player;
        var start = report.Kind == RaceKind.TestDrive ? null : RaceStarts.End(player, report.startTime);
        var bet = report.Kind.IsDuel() && start != null ? OpenBet.Matched(call, start.Time) : null;
        var time = PaidTime.Of(call);
        var race = OnlineRace.Judge(call, ChallengeLadder.Judge(call, time.Cut(report)), bet, time);
        var (coinsBefore, trophiesBefore, levelBefore) = (player.Wallet.Coins, player.Statistics[PublicStatistic.Trophy], player.Level);

        var pay = new RacePay(call.Tables.Economy, race, player.Statistics[Statistics.TutorialCount] == 0);
        var (baseCoins, extraCoins) = PayCoins(call, race, pay, bet, time);
        var challengeReward = race.Kind == RaceKind.Challenge && race.win > 0 ? ChallengeLadder.Climb(call, race, time) : null;
        if (race.Kind is RaceKind.Endless or RaceKind.Challenge || (race.Kind.IsDuel() && race.win > 0))
            UnmultipliedCoins.Add(player, player.Wallet.Coins - coinsBefore);

        var xp = pay.Xp(UseFuel(player, race, start));
        if (!race.IsCalledOff)
        {
            Career.Count(player, race, RankedPoints(call, race, start));
            if (race.Kind.IsDuel()) CountMatch(call, race, isForStake: bet != null);
        }

        player.Statistics.Add(PublicStatistic.Xp, xp);
        if (player.Level > levelBefore && call.Tables.Economy.LevelUpFillsTank) player.Tank.FillUp();

        var theirs = OnlineRace.PayOfOpponent(call, race, bet);
        if (Accounts.IsRival(call.Data, race.opponentId))
        {
            var rival = call.PlayerWith(race.opponentId!);
            rival.Statistics.Add(PublicStatistic.Xp, theirs?.Xp ?? 0);
            rival.SeenNow();
        }

        return new UpdateScoreReply
        {
            Booked = call.Now,
            BalanceChange = player.Wallet.Coins - coinsBefore,
            PlayerBaseCoins = baseCoins,
            PlayerExtraCoins = extraCoins,
            Xp = xp,
            TrophyChange = (int)(player.Statistics[PublicStatistic.Trophy] - trophiesBefore),
            OpponentBaseCoins = theirs?.BaseCoins ?? 0,
            OpponentExtraCoins = theirs?.ExtraCoins ?? 0,
            XpOpponent = theirs?.Xp ?? 0,
            Win = race.win,
            Shortfall = FindShortfall(call, report, race, time),
            ChallengeReward = challengeReward,
        };
    }

    protected override UpdateScoreReply Complete(Call call, UpdateScoreParams wish, UpdateScoreReply answer) => answer with
    {
        TotalXp = call.Player.Statistics.Count(PublicStatistic.Xp),
        STATS = Career.Of(call.Player),
        ChallengeMode = ChallengeLadder.Of(call.Player),
        RoomProgress = RoomProgress.Of(call.Player, call.Tables.RoomList.Length),
    };

    /// <summary>Pays the result and the stake, as far as the player's time covers them.</summary>
    private static (int Base, int Extra) PayCoins(Call call, UpdateScoreParams race, RacePay pay, OpenBet? bet, PaidTime time)
    {
        // Two who agree on a draw have driven as far as a winner.
        var way = race.Kind.IsDuel() && race is { win: >= 0, IsCalledOff: false } ? Duel.Of(call, race.startTime)?.Way ?? 0 : 0;
        var paid = time.Allows(race.win, way)
            ? time.Take(race, pay.BaseCoins + pay.ExtraCoins + (bet?.CoinsFor(call, race.win) ?? 0), way)
            : time.Take(race, coins: 0, way: 0);
        var baseCoins = Math.Min(paid, pay.BaseCoins);
        var extraCoins = Math.Min(paid - baseCoins, pay.ExtraCoins);
        call.Player.Wallet.Earn(Currency.Coins, baseCoins + extraCoins, race.Kind + " race");
        return (baseCoins + (bet?.Settle(call, race.win, paid - baseCoins - extraCoins) ?? 0), extraCoins);
    }

    /// <summary>Whether the race had fuel, unless it costs none. What a race took that was then called off comes back.</summary>
    private static bool UseFuel(Player player, UpdateScoreParams race, RaceStarts.Start? start)
    {
        if (race.IsCalledOff && start is { Fuel: RaceFuel.Spent }) player.Tank.GiveBack(start.FuelBefore);
        if (race.IsCalledOff || race.Kind == RaceKind.TestDrive) return true;
        // A race without a connection, or whose fuel was returned, uses its fuel now.
        return (start?.Fuel ?? RaceStarts.SpendFuel(player)) != RaceFuel.None;
    }

    private static void CountMatch(Call call, UpdateScoreParams race, bool isForStake)
    {
        if (OnlineRace.IsAmongFriends(call, race)) call.Player.Statistics.Add(Statistics.FriendMatchCount, 1);
        var duel = Duel.Of(call, race.startTime);
        // The defeat was already counted when the player dropped out.
        if (duel?.Leaver == call.Player.Id) return;
        MatchRecord.Count(call, race, isForStake);
        if (race.win > 0) duel?.CountSilence(call);
    }

    private static Shortfall FindShortfall(Call call, UpdateScoreParams report, UpdateScoreParams race, PaidTime time)
    {
        if (time.IsShort) return Shortfall.Time;
        // In a duel the services' records decide, not what one of the players saw.
        if (race.Kind.IsDuel() && Duel.Of(call, race.startTime) is { } duel) return duel.HasLoneStake ? Shortfall.Stake : Shortfall.None;
        return race.win < report.win ? Shortfall.Goal : Shortfall.None;
    }

    /// <summary>
    /// Time saved up between races can't buy a place on the board: only points that fit the time since this race's start count
    /// there, and none if the services never saw it start.
    /// </summary>
    private static int RankedPoints(Call call, UpdateScoreParams race, RaceStarts.Start? start) => start == null
        ? 0
        : (int)Math.Clamp(RaceStarts.SecondsSince(start.Time, call.Now) * call.Tables.Economy.RaceLimits.PointsPerSecond, 0, race.score);
}
