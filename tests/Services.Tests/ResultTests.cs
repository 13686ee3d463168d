namespace Duneshift.Services.Tests;

public sealed class ResultTests
{
    /// <summary>Games told the kind by three numbers once; their results may still come, and their services still run.</summary>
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
        var sent = new UpdateScoreParams { Kind = told.Kind, opponentScore = told.opponentScore };
        Assert.Equal((told.spMode, told.td), (sent.spMode, sent.td));
        Assert.Contains($"\"kind\":\"{kind}\"", ContractJson.Write(sent));
    }
}
