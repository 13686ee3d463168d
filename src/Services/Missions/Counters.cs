using Duneshift.Services.Functions;
using Duneshift.Services.Players;
using Duneshift.Services.Races;
using Duneshift.Services.Tables;

namespace Duneshift.Services.Missions;

/// <summary>
/// The services' own counts of what a player has achieved, by name: mostly statistics, and a few calculated numbers.
/// </summary>
internal sealed class Counters(Call call)
{
    public const string PlayerLevel = "Level";

    public const string ChallengeLevel = "ChallengeLevel";

    public const string Cars = "Cars";

    public const string Speed = "Speed";

    public const string OpposingLane = "OpposingLane";

    public const string WinStreak = "WinStreak";

    /// <summary>The numbers from which a level counts.</summary>
    public Dictionary<string, long> Remember(MissionRow mission, int level) => Proofs.Of(call.Tables, mission, level)
        .Where(proof => !proof.IsCareer)
        .SelectMany(proof => proof.IsOfRaces ? (string[])[proof.Counter, Statistics.FriendlyRaces] : [proof.Counter])
        .Distinct().ToDictionary(counter => counter, Now);

    /// <param name="mission">With the level that the player works on.</param>
    /// <param name="state">The player's progress, with the counts from the beginning of the level.</param>
    /// <param name="share">The part of the goal that is enough, 0 to 1.</param>
    public bool Prove(MissionRow mission, MissionState state, double share) =>
        Array.TrueForAll(Proofs.Of(call.Tables, mission, state.Level), proof => Since(proof, state) >= share * proof.Needed);

    /// <summary>How much of the level is done for certain, from 0 on. No device needs to have heard of it.</summary>
    public double Measure(MissionRow mission, MissionState state) => AreExact(mission, state)
        ? Proofs.Of(call.Tables, mission, state.Level).Min(proof => Counted(proof.Counter, state) / proof.Needed)
        : 0;

    /// <summary>Whether the counts are the level's progress, and not only its limit.</summary>
    public bool AreExact(MissionRow mission, MissionState state)
    {
        var proofs = Proofs.Of(call.Tables, mission, state.Level);
        return proofs.Length > 0
            && Array.TrueForAll(proofs, proof => proof.IsExact && !(proof.IsOfRaces && Counted(Statistics.FriendlyRaces, state) > 0));
    }

    private long Counted(string counter, MissionState state) => Now(counter) - state.Before.GetValueOrDefault(counter);

    private double Since(Proof proof, MissionState state)
    {
        var count = Counted(proof.Counter, state);
        if (proof.Counter == WinStreak) return LongestStreak(matches: count);
        var left = RaceStarts.SecondsLeft(call.Player, state.Since, call.Now);
        // A race that the player left may have included its fastest moment.
        return proof.Counter == Speed && left > 0 ? Math.Max(count, PaidTime.MostMetresPerSecond(call) * 3.6) : count + proof.PerSecond * left;
    }

    private long Now(string counter)
    {
        var (player, statistics) = (call.Player, call.Player.Statistics);
        return counter switch
        {
            PlayerLevel => player.Level,
            ChallengeLevel => ChallengeLadder.Of(player).Level,
            Cars => call.Tables.Cars.Keys.Count(player.Belongings.Owns),
            Speed => statistics[Statistics.MaxSpeedKmh],
            // Each result leaves out a part of a second.
            OpposingLane => statistics[Statistics.OpposingLaneSeconds] + statistics[PublicStatistic.RaceCount],
            // Includes races that the player has left, which have no result.
            WinStreak => statistics[PublicStatistic.MultiplayerRaceCount],
            _ => statistics[counter],
        };
    }

    /// <summary>Of the online races since the level began. Among more than are remembered there has been one.</summary>
    private int LongestStreak(long matches) =>
        matches > MatchRecord.RememberedMatches ? int.MaxValue : MatchRecord.LongestStreak(call.Player, (int)matches);
}
