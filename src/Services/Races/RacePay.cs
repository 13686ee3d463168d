using Duneshift.Services.Tables;

namespace Duneshift.Services.Races;

/// <summary>What a race earns by the designers' tables.</summary>
/// <param name="isFirst">The lesson is paid once.</param>
internal sealed class RacePay(EconomyTable economy, UpdateScoreParams race, bool isFirst)
{
    /// <summary>Coins for the result itself; stakes and the rewards of the challenge ladder come on top.</summary>
    public int BaseCoins => race.Kind switch
    {
        RaceKind.Endless => ForPoints(),
        RaceKind.TestDrive => (int)(ForPoints() * economy.TestDrive.CoinFactor),
        _ when race is { win: 0, IsCalledOff: false } && race.Kind.IsDuel() => economy.OnlineRace.DrawCoins,
        RaceKind.Tutorial when isFirst => economy.TutorialRace.CO,
        _ => 0,
    };

    /// <summary>Coins for overtakes; an endless race already counts them in its points.</summary>
    public int ExtraCoins => race.Kind switch
    {
        RaceKind.Challenge => (int)(race.overtakes * economy.ChallengeRace.CoinsPerOvertake
            * (race.win > 0 ? 1 : economy.ChallengeRace.LostRaceFactor)),
        _ when race.Kind.IsDuel() => race.overtakes * economy.OnlineRace.CoinsPerOvertake,
        _ => 0,
    };

    public int Xp(bool hadFuel)
    {
        if (race.distance == 0) return 0;
        if (race.Kind == RaceKind.Tutorial && isFirst) return economy.TutorialRace.XP;
        var xp = economy.Xp;
        var earned = xp.Race + xp.PerKilometre * race.distance / 1000 + xp.PerOvertake * race.overtakes;
        earned += race.Kind switch
        {
            RaceKind.Challenge when race.win > 0 => xp.ChallengeWon,
            _ when race.Kind.IsDuel() => race.win > 0 ? xp.OnlineWon : xp.OnlineLost,
            _ => 0,
        };
        if (!hadFuel) earned *= xp.EmptyTankFactor;
        if (race.Kind == RaceKind.TestDrive) earned *= economy.TestDrive.XpFactor;
        return (int)Math.Min(earned, xp.MostPerRace);
    }

    private int ForPoints()
    {
        var steps = economy.EndlessRace.CoinsPerPoint;
        var coins = 0.0;
        for (var i = 0; i < steps.Length; i++)
        {
            var end = i + 1 < steps.Length ? steps[i + 1].From : int.MaxValue;
            coins += steps[i].Coins * Math.Max(0, Math.Min(race.score, end) - steps[i].From);
        }

        return (int)coins;
    }
}
