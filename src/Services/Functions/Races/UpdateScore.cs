using Duneshift.Services.Players;
using Duneshift.Services.Races;

namespace Duneshift.Services.Functions.Races;

/// <summary>Settles a race: pays coins and experience, the stake, and on the challenge ladder the next level with its reward.</summary>
internal sealed class UpdateScore : ServiceFunction
{
    public override bool TakesEffectOnce => true;

    public override object Answer(Call call)
    {
        var race = call.Arguments<RaceReport>();
        RaceCheck.Check(call, race);

        var player = call.Player;
        var coinsBefore = player.Wallet.Coins;
        var levelBefore = player.Level;
        var isTutorial = race.Kind == RaceKind.Tutorial;
        var pay = new RacePay(call.Tables.Economy, race);
        var baseCoins = isTutorial ? PayTutorial(call) : pay.BaseCoins;
        var xp = isTutorial && baseCoins > 0 ? call.Tables.Economy.TutorialRace.XP : pay.Xp(player.Statistics["RanEmpty"] == 0);
        player.Wallet.Earn(Currency.Coins, baseCoins + pay.ExtraCoins, race.Kind + " race");
        player.Statistics[RacePay.LastCoins] = race.Kind is RaceKind.Endless or RaceKind.Challenge ? baseCoins + pay.ExtraCoins : 0;
        if (race.Kind == RaceKind.Online) baseCoins += OpenBet.Of(player)?.Settle(call, race.Win) ?? 0;
        if (race.Kind == RaceKind.Challenge && race.Win > 0) ChallengeLadder.Climb(call);
        Career.Count(player, race);
        if (race.Kind == RaceKind.Online) MatchHistory.Add(call, race);
        player.Statistics.Add("xp", xp);
        if (player.Level > levelBefore && call.Tables.Economy.LevelUpFillsTank) player.Tank.FillUp();

        var coins = player.Wallet.Coins;
        return new
        {
            Balance = coins,
            BalanceChange = coins - coinsBefore,
            VirtualCurrency = Currency.Coins,
            PlayerBaseCoins = baseCoins,
            PlayerExtraCoins = pay.ExtraCoins,
            Xp = xp,
            STATS = Career.Of(player),
            ChallengeMode = ChallengeLadder.Of(player),
            RoomProgress = RoomProgress.Of(player, call.Tables.RoomList.Length),
            BetResolved = true,
        };
    }

    /// <summary>The first race of all is paid once.</summary>
    private static int PayTutorial(Call call)
    {
        if (call.Player.Statistics["TutorialCount"] > 0) return 0;
        call.Player.Statistics["TutorialCount"] = 1;
        return call.Tables.Economy.TutorialRace.CO;
    }
}
