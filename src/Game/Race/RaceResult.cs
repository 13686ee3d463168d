using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Race;

/// <summary>Who won a race, and what the services paid for it.</summary>
public sealed class RaceResult(IMortal race)
{
    public EnWinner Winner { get; private set; }

    public bool IsWinnerDetermined { get; private set; }

    /// <summary>The services have booked this race.</summary>
    public bool HasArrived { get; private set; }

    /// <summary>Coins that the race earned; -1 until they are known.</summary>
    public int Money { get; private set; } = -1;

    public int Xp { get; private set; }

    public int OpponentXp { get; private set; }

    public void Decide(EnWinner winner) => (Winner, IsWinnerDetermined) = (winner, true);

    /// <param name="booked">Called if the race is still there when the answer comes.</param>
    public void Send(UpdateScoreParams result, Action booked) =>
        OnlineServicePF.UpdateScore(result, reply => Take(reply, result, booked));

    private void Take(UpdateScoreResult reply, UpdateScoreParams sent, Action booked)
    {
        if (sent.spMode != (int)EnSinglePlayerMode.Challenge)
            Analytics.Instance.SendCurrencyEarned(EconomyCurrencyEarned.SingleRace, reply.balanceChange, 0, false);
        if (OnlineServicePF.EndlessLeaderboard.MyStats.Score < sent.score)
            Timers.AfterReal(1, () => OnlineServicePF.EndlessLeaderboard.RefreshLeaderboardAround());

        if (!race.Alive) return;
        Money = reply.playerBaseCoins + reply.playerExtraCoins;
        Xp = reply.xp;
        OpponentXp = reply.opponentXp;
        HasArrived = true;
        booked();
    }
}
