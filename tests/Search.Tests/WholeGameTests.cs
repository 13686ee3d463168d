/*
 * Plays whole games and expects nothing to go wrong, in three ways: random play from fixed seeds,
 * replays of written-out acts, and named ways through the game whose requests are disturbed.
 * RandomPlayer and FaultSearch do the playing and return null when all went well, so the tests
 * assert on null. A new case is mostly a new row of data.
 */
namespace Duneshift.Search.Tests;

/// <summary>A few rounds of the random search that <c>dev/search</c> runs without end.</summary>
public sealed class WholeGameTests
{
    private const int Acts = 80;

    [Theory]
    [InlineData(PlayerKind.Newcomer, 1)]
    [InlineData(PlayerKind.Newcomer, 2)]
    [InlineData(PlayerKind.Beginner, 3)]
    [InlineData(PlayerKind.Beginner, 4)]
    [InlineData(PlayerKind.Rich, 5)]
    [InlineData(PlayerKind.Rich, 6)]
    [InlineData(PlayerKind.Rich, 9)]
    [InlineData(PlayerKind.Rich, 8)]
    public void Wherever_a_player_presses_a_way_leads_on_and_the_books_are_right(PlayerKind kind, int seed)
    {
        // Seed, kind and number of acts are all fixed by the row and the constant, so that a
        // failing round can be run again.
        var player = new RandomPlayer(seed, kind, Acts);
        var wrong = player.Play();
        // The acts played come before the error, one to a line, so that a failure shows the path
        // that led to it.
        Assert.True(wrong == null, $"After\n{string.Join('\n', player.Acts)}\n{wrong?.Message}");
    }

    /// <summary>The shortest sequences that once led to errors.</summary>
    [Theory]
    [InlineData(PlayerKind.Rich, "PressTwice BottomPanel/PriceButton 1, 0.05 s", "Press TopPanel/IconButton 2, 1 s", "Press IngarageUI/BackButton 1, 2.5 s")]
    [InlineData(PlayerKind.Beginner, "Press GiftsButton/IconButton 1, 1 s", "Press TopPanel/TrophyButton 1, 2.5 s")]
    [InlineData(PlayerKind.Beginner, "Key E, 2.5 s", "Key E, 2.5 s", "Message FriendOnline, 1 s", "Press NotifPanel/DialogButton 1, 1 s", "Key Escape, 2.5 s")]
    [InlineData(PlayerKind.Beginner, "Press MissionPanel/MissionHandle 1, 2.5 s", "Race Single, 0.3 s")]
    [InlineData(PlayerKind.Beginner, "Press MissionPanel/MissionHandle 1, 0.3 s", "Press MissionPanel/MissionHandle 1, 0.05 s", "PressTwice MissionPanel/MissionTab 1, 0.3 s", "Race MultiRandom, 0.05 s")]
    [InlineData(PlayerKind.Newcomer, "Key Escape, 1 s", "Drag Consent/MainButton 1, 0.3 s")]
    public void What_was_a_dead_end_leads_on(PlayerKind kind, params string[] acts) =>
        Assert.Null(RandomPlayer.Repeat(kind, [.. acts.Select(Act.Parse)], isWhole: false));

    [Theory]
    [InlineData("leave a duel")]
    [InlineData("be killed in a duel")]
    [InlineData("upgrade")]
    [InlineData("buy a car")]
    [InlineData("pay at the till")]
    [InlineData("take what waits at home")]
    public void A_lost_answer_or_a_killed_game_costs_nobody_anything(string name)
    {
        // The names in the rows must match those in Way.All exactly, for First throws when none
        // does.
        var search = new FaultSearch(Way.All.First(way => way.Name == name));
        // Assert.All passes on an empty collection, so without this line a way that changes
        // nothing would succeed with no fault tried.
        Assert.NotEmpty(search.Changes);
        // Each changing request is tried with both faults, one at a time: a way with 3 such
        // requests makes 6 tries.
        Assert.All(search.Changes, request => Assert.All([RequestFault.LostAnswer, RequestFault.EndOfGame], fault =>
            Assert.Null(search.Try(fault, request))));
    }
}
