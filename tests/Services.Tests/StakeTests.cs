/*
 * Lets two players bet against each other in many random duels and checks the ledger after each.
 * Begin starts both races and resets the state of the duel; DoAnything then picks random actions,
 * which go through Note for what the rooms see and Report for what a client claims. Pass moves the
 * clock and m_Second together. ExpectPay settles what is open and compares the change of each
 * player's bets with the allowed pairs and with what the player was told.
 */
using System.Text.Json.Nodes;

namespace Duneshift.Services.Tests;

/// <summary>Two players race again and again, and do whatever might bring money or save a stake, in any order and with any delay.</summary>
public sealed class StakeTests : IDisposable
{
    private const int Duels = 100;

    /// <summary>In seconds after both were ready. Until then, who leaves may set the race aside.</summary>
    private const int SurelyBegun = 10;

    /// <inheritdoc cref="SurelyBegun"/>
    private const int FirstFinish = 60;

    /// <inheritdoc cref="SurelyBegun"/>
    private const int End = 90;

    /// <summary>
    /// Loops that stop this long before FirstFinish can't run past it: an action that begins at
    /// second 54 ends at 59 at the latest.
    /// </summary>
    private const int LongestPause = 5;

    private readonly TestServices m_Services = new();
    /// <summary>
    /// The fixed seed repeats the same actions in every run, so a failure can be reproduced.
    /// </summary>
    private readonly Random m_Random = new(1);
    private readonly List<string> m_Story = [];
    private readonly Racer[] m_Racers;
    private JsonNode? m_Duel;
    private int m_Second;

    public StakeTests()
    {
        m_Racers = [new Racer(m_Services.LogIn()), new Racer(m_Services.LogIn())];
        // Enough for all duels: even 100 losses of 100 coins cost a player just 10,000.
        m_Services.Run("UPDATE balances SET amount = 100000 WHERE currency = 'CO'");
    }

    public void Dispose() => m_Services.Dispose();

    [Fact]
    public void One_wins_what_the_other_loses_and_both_are_told_so()
    {
        for (var duel = 0; duel < Duels; duel++)
        {
            Begin();
            while (m_Second < End) DoAnything(m_Racers[m_Random.Next(2)]);
            // Either nobody wins or loses anything, or one gets 180 and the other loses 100. Both
            // losing, or one being paid while the other keeps the stake, is an error.
            ExpectPay([(0, 0), (180, -100), (-100, 180)]);
        }
    }

    [Fact]
    public void Nothing_that_the_slower_one_does_saves_the_stake()
    {
        for (var duel = 0; duel < Duels; duel++)
        {
            Begin();
            // Half of them do nothing until just before the end.
            Pass(Math.Min(m_Random.Next(SurelyBegun, 2 * FirstFinish), FirstFinish - LongestPause));
            // The winner does nothing until second 60, so the loser has the time before it alone.
            var (winner, loser) = (m_Racers[0], m_Racers[1]);
            while (m_Second < FirstFinish - LongestPause) DoAnything(loser);
            // Brings the duel to exactly second 60. The loser can't finish earlier, because
            // DoAnything allows that only after this second.
            Pass(FirstFinish - m_Second);
            Note(winner, "Finished");
            // The winner's result comes up to five seconds after the rooms saw the finish, and the
            // loser may use that gap.
            var reported = m_Second + m_Random.Next(LongestPause + 1);
            while (m_Second < reported) DoAnything(loser);
            Report(winner, 1);
            while (m_Second < End) DoAnything(loser);
            ExpectPay([(180, -100)]);
        }
    }

    private static JsonObject StakeAgainst(Racer opponent) => new() { ["Bet"] = true, ["RoomId"] = 0, ["OpponentId"] = opponent.Player.Id };

    private Racer OpponentOf(Racer racer) => m_Racers[racer == m_Racers[0] ? 1 : 0];

    private void Begin()
    {
        m_Story.Clear();
        foreach (var racer in m_Racers)
        {
            // Before is read after the racer's start, so whatever this start still settles belongs
            // to no later comparison.
            racer.Start = racer.Player.Start(m_Random.Next(2), StakeAgainst(OpponentOf(racer)));
            (racer.Result, racer.Told, racer.HasEnded, racer.Before) = (null, null, false, Won(racer));
        }

        var begun = m_Services.Note("beginDuel", new JsonObject { ["First"] = m_Racers[0].Player.Id, ["Second"] = m_Racers[1].Player.Id });
        (m_Duel, m_Second) = (JsonNode.Parse(begun.Json)!["DuelId"], 0);
    }

    private void DoAnything(Racer racer)
    {
        // More than half of the pauses are zero, so several actions often fall into the same
        // second; the others last up to five.
        Pass(m_Random.Next(2) * m_Random.Next(LongestPause + 1));
        switch (m_Random.Next(12))
        {
            // The condition holds for all three numbers. Before that second they do nothing, like
            // 9 to 11.
            case 0 or 1 or 2 when m_Second > FirstFinish:
                Note(racer, "Finished");
                break;
            case 3:
                Note(racer, "Left");
                break;
            case 4 or 5:
                // The upper bound is excluded, so the claim is -1, 0 or 1, whether it is true or
                // not.
                Report(racer, m_Random.Next(-1, 2));
                break;
            case 6:
                Ask("resolveLastBet", new JsonObject { ["IsBeforeStart"] = m_Random.Next(2) == 0 });
                break;
            case 7:
                Ask("startRace", new JsonObject { ["OpponentId"] = OpponentOf(racer).Player.Id });
                break;
            case 8:
                Ask("startRace", StakeAgainst(OpponentOf(racer)));
                break;
        }

        // Both ask after each action, since what one does can settle the other's race as well.
        foreach (var each in m_Racers) AskForOutcome(each);

        void Ask(string function, JsonObject values)
        {
            Tell(racer, $"{function} {values.ToJsonString()}");
            racer.Player.Ask(function, values);
        }
    }

    private void Pass(int seconds)
    {
        m_Services.Clock.Pass(TimeSpan.FromSeconds(seconds));
        m_Second += seconds;
    }

    /// <summary>The rooms tell how a player's race ended, once.</summary>
    private void Note(Racer racer, string end)
    {
        // The first end stands: who has left can't finish afterwards.
        if (racer.HasEnded) return;
        racer.HasEnded = true;
        Tell(racer, end);
        // The id is cloned because a JsonNode can have only one parent, and both players' notes
        // need it.
        m_Services.Note("endDuel", new JsonObject
        {
            ["DuelId"] = m_Duel!.DeepClone(), ["Player"] = racer.Player.Id, ["End"] = end, ["Milliseconds"] = m_Second * 1000,
        });
    }

    private void Report(Racer racer, int win)
    {
        if (racer.Result != null) return;
        Tell(racer, $"reports {win}");
        (racer.Start["win"], racer.Start["opponentScore"]) = (win, 10);
        racer.Result = racer.Player.Race(score: 10, distance: 2000, overtakes: 0, racer.Start);
        AskForOutcome(racer);
    }

    private void AskForOutcome(Racer racer)
    {
        if (racer.Result == null || racer.Told != null) return;
        // The same object is sent each time and keeps the RequestId from its first sending. So
        // this repeats one request until the services say that the bet is resolved.
        var reply = racer.Player.Ask("updateScore", racer.Result);
        if (!reply["BetResolved"]!.GetValue<bool>()) return;
        racer.Told = reply["Win"]!.GetValue<int>();
        Tell(racer, $"is told {racer.Told}");
    }

    private void ExpectPay((long, long)[] possible)
    {
        // Settles stakes that are still open, as the ledger would otherwise lack them.
        foreach (var racer in m_Racers) racer.Player.Ask("resolveLastBet");
        var paid = m_Racers.Select(racer => Won(racer) - racer.Before).ToArray();
        // What a player was told must have the sign of the pay: 1 for 180, -1 for -100, 0 for
        // nothing. Who was never told is not compared.
        var isTrue = m_Racers.Zip(paid).All(each => each.First.Told == null || each.First.Told == Math.Sign(each.Second));
        Assert.True(possible.Contains((paid[0], paid[1])) && isTrue, $"{string.Join(" and ", paid)} after {string.Join(", ", m_Story)}");
    }

    /// <summary>What all stakes have brought to a player.</summary>
    private long Won(Racer racer) => (long)m_Services.Run(
        $"SELECT coalesce(sum(change), 0) FROM ledger WHERE account = '{racer.Player.Id}' AND reason LIKE 'Bet %'")!;

    private void Tell(Racer racer, string what) => m_Story.Add($"{m_Second} {(racer == m_Racers[0] ? 'A' : 'B')} {what}");

    private sealed class Racer(TestPlayer player)
    {
        public TestPlayer Player => player;

        public JsonObject Start { get; set; } = [];

        public JsonObject? Result { get; set; }

        /// <summary>The outcome; null until the services have told it.</summary>
        public int? Told { get; set; }

        /// <summary>Whether the rooms have seen the player's race end.</summary>
        public bool HasEnded { get; set; }

        public long Before { get; set; }
    }
}
