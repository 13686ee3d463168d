using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Race;

/// <summary>Who won a race, and what the services paid for it.</summary>
public sealed class RaceResult
{
    /// <summary>Called when the services have recorded this race; null if there is no screen any more.</summary>
    private Action? m_Booked;

    public EnWinner Winner { get; private set; }

    public bool IsWinnerDetermined { get; private set; }

    /// <summary>The services' result of this race; null until it has arrived.</summary>
    public UpdateScoreResult? Booked { get; private set; }

    public void Decide(EnWinner winner) => (Winner, IsWinnerDetermined) = (winner, true);

    /// <param name="result">As the race ended.</param>
    /// <param name="booked">Called if the race is still there when the answer comes.</param>
    internal void Send(UpdateScoreParams result, Action booked)
    {
        m_Booked = booked;
        OnlineServicePF.UpdateScore(result, reply => Take(reply, result));
    }

    /// <summary>
    /// Called when the player leaves the race. Releases the callback, since without a connection the answer may take hours, and
    /// the whole race would stay in memory.
    /// </summary>
    internal void Leave() => m_Booked = null;

    private void Take(UpdateScoreResult reply, UpdateScoreParams sent)
    {
        // A lost stake was told as spent with the start.
        if (reply.balanceChange > 0 && SourceOf(reply.Kind) is { } source) Analytics.Instance.SendCurrencyEarned(source, reply.balanceChange, 0, false);
        if (!reply.Kind.IsDuel() && OnlineServicePF.EndlessLeaderboard.MyStats.Score < sent.score)
            Timers.AfterReal(1, () => OnlineServicePF.EndlessLeaderboard.RefreshLeaderboardAround());

        if (m_Booked == null) return;
        // The services decide: both players see the winner who was paid, and no win that doesn't count.
        if (reply.Kind.IsDuel() || reply.Kind == RaceKind.Challenge) Decide(reply.Winner);
        Booked = reply;
        m_Booked();
    }

    private static EconomyCurrencyEarned? SourceOf(RaceKind kind) => kind switch
    {
        RaceKind.Challenge or RaceKind.FriendDuel => null,
        RaceKind.Duel => EconomyCurrencyEarned.MultiRandom,
        RaceKind.LinkDuel => EconomyCurrencyEarned.MultiLink,
        _ => EconomyCurrencyEarned.SingleRace,
    };
}
