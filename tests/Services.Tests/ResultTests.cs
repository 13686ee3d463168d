/*
 * Checks how results are counted and how the kind of race is read. One test compares a player's
 * statistics before and after a test drive; the other reads older JSON into UpdateScoreParams and
 * writes it again.
 */
using System.Text.Json.Nodes;

namespace Duneshift.Services.Tests;

public sealed class ResultTests : IDisposable
{
    private readonly TestServices m_Services = new();

    public void Dispose() => m_Services.Dispose();

    [Fact]
    public void A_test_drive_counts_as_one_and_for_nothing_else()
    {
        var player = m_Services.LogIn();
        var before = player.Ask("getWelcomeData")["STATS"]!.AsObject();
        var drive = player.Race(score: 500, distance: 9000, overtakes: 40, new JsonObject { ["kind"] = "TestDrive", ["td"] = 1, ["vehicleIndex"] = 9 });
        var after = player.Ask("updateScore", drive)["STATS"]!.AsObject();
        // Turns the earlier statistics into the expected ones. Comparing the whole text then shows
        // any other value that the drive has changed.
        before["TestDriveCount"] = 1;
        Assert.Equal(before.ToJsonString(), after.ToJsonString());
    }

    /// <summary>
    /// Older games described the kind of race with three numbers. Their results may still arrive, also with older services.
    /// </summary>
    [Theory]
    [InlineData("""{"opponentScore": -1}""", "Endless")]
    [InlineData("""{"opponentScore": -1, "spMode": 1}""", "Challenge")]
    [InlineData("""{"opponentScore": -1, "spMode": 2}""", "Tutorial")]
    [InlineData("""{"opponentScore": -1, "td": 1}""", "TestDrive")]
    [InlineData("""{"opponentScore": 0}""", "Duel")]
    [InlineData("""{"opponentScore": 0, "kind": "FriendDuel"}""", "FriendDuel")]
    public void Results_of_all_games_tell_the_kind_of_race(string json, string kind)
    {
        var told = ContractJson.Read<UpdateScoreParams>(json);
        Assert.Equal(kind, $"{told.Kind}");
        // Setting the kind must give back the old numbers, so that older services understand it: a
        // Challenge, for instance, has spMode 1 again. FriendDuel has the same numbers as Duel,
        // and its name alone tells them apart.
        var sent = new UpdateScoreParams { Kind = told.Kind, opponentScore = told.opponentScore };
        Assert.Equal((told.spMode, told.td), (sent.spMode, sent.td));
        Assert.Contains($"\"kind\":\"{kind}\"", ContractJson.Write(sent));
    }
}
