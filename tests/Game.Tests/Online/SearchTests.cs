using Duneshift.Game.Backend;
using Duneshift.Game.Online;
using Duneshift.Game.Tests.Backend;

namespace Duneshift.Game.Tests.Online;

/// <summary>A player looks for an opponent while somebody else only has a game running.</summary>
public sealed class SearchTests : IDisposable
{
    private readonly RunningServices m_Services = new();
    private readonly List<bool> m_Connected = [];
    private readonly OtherPlayer m_Other;

    public SearchTests()
    {
        m_Services.HasRooms = true;
        m_Other = new OtherPlayer(m_Services);
        m_Services.LogIn();
        MultiplayerManager.RoomConnectedEvent += m_Connected.Add;
    }

    public void Dispose() => m_Services.Dispose();

    [Fact]
    public void When_nobody_comes_in_time_a_bot_does()
    {
        OnlineServicePF.GetOwnedVehicle(MultiplayerManager.UserCar)!.LevelSpeed = 2;
        Search();
        Wait(13);
        Assert.Empty(m_Connected);
        Wait(7);
        Assert.Equal([true], m_Connected);
        Assert.True(MultiplayerManager.CreateFakeOpponent);
        Assert.NotEmpty(MultiplayerManager.Opponent!.Name.Plain!);
        Assert.NotNull(MultiplayerManager.Opponent.CustomData!.VehicleData.Color);
        Assert.Equal((2, 0), (MultiplayerManager.Opponent.CustomData.VehicleData.LevelSpeed, MultiplayerManager.Opponent.CustomData.VehicleData.LevelNitro));
        Assert.Equal(MultiplayerManager.Opponent.Id, MultiplayerManager.Opponent.Profile!.id);
        Assert.True(MultiplayerManager.OpponentMultiplayerRaceCount > 0);

        // The bot answers like a real opponent, with its own car.
        MultiplayerManager.Ready("Prius", "red", null, 2);
        var race = MultiplayerManager.Match!.Race;
        Assert.Equal((true, "", (byte)0), (race.OpponentIsReady, race.OpponentColor, race.OpponentStartStage));
        Assert.Equal(MultiplayerManager.Opponent.CustomData.VehicleData.Name, race.OpponentCar);
    }

    /// <summary>At each of these times a request is pending that must not start a race later.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.1f)]
    [InlineData(5)]
    [InlineData(15.02f)]
    [InlineData(15.5f)]
    public void A_search_that_was_stopped_brings_no_opponent(float seconds)
    {
        Search();
        Wait(seconds);
        MultiplayerManager.Disconnect();
        Wait(30);
        Assert.Empty(m_Connected);
        Search();
        Wait(20);
        Assert.Single(m_Connected);
    }

    [Fact]
    public void Whoever_comes_in_the_last_second_is_met_too()
    {
        Search();
        // The second to last request is sent after 14 s.
        Wait(14.6f);
        var other = new OtherPlayer(m_Services);
        var room = new
        {
            VehicleScore = 50, Elo = 0, Room = MultiplayerManager.GenerateRoomName(0), MultiplayerManager.CompatVersion, RoomVersion = RoomVersion.Current,
        };
        var ticket = (string)other.Ask("createMatchmakingTicket", room)!["TicketId"]!;
        var match = (string)other.Ask("getMatchmakingTicket", new { TicketId = ticket })!["MatchId"]!;
        Assert.True(m_Services.Host.StepUntil(() => MultiplayerManager.RequestedRoomName == match, 60));
    }

    [Theory]
    [InlineData(0, "ID_ServerIsOlder")]
    [InlineData(99, "ID_GameIsOlder")]
    public void On_a_server_of_another_version_the_player_learns_which_is_older_and_keeps_nobody_waiting(int version, string hindrance)
    {
        m_Services.RoomVersion = version;
        MultiplayerManager.SetupOrJoinFriendGame("ours", "eu", "");
        Wait(1);
        Assert.Equal((false, hindrance), (Assert.Single(m_Connected), MultiplayerManager.VersionHindrance));

        Search();
        Wait(1);
        var room = new { Room = MultiplayerManager.GenerateRoomName(0), MultiplayerManager.CompatVersion, RoomVersion = RoomVersion.Current };
        var ticket = (string)m_Other.Ask("createMatchmakingTicket", room)!["TicketId"]!;
        Assert.Null(m_Other.Ask("getMatchmakingTicket", new { TicketId = ticket })!["MatchId"]);
        Wait(7);
        Assert.Equal([false, true], m_Connected);
    }

    [Fact]
    public void Whoever_plays_alone_waits_for_nobody()
    {
        m_Services.HasRooms = false;
        Search();
        Wait(8);
        Assert.Equal([true], m_Connected);
    }

    [Fact]
    public void A_line_that_fails_for_some_seconds_brings_a_bot()
    {
        Search();
        Wait(1);
        m_Services.Reachable = false;
        Wait(7);
        m_Services.Reachable = true;
        Wait(3);
        Assert.Equal([true], m_Connected);
    }

    [Fact]
    public void Without_services_the_search_ends_too()
    {
        m_Services.Reachable = false;
        Search();
        Wait(13);
        Assert.Equal([false], m_Connected);
        MultiplayerManager.SetupOrJoinFriendGame("ours", "eu", "");
        Wait(2);
        Assert.Equal([false, false], m_Connected);
    }

    private void Search()
    {
        m_Other.Ask("takeMessages");
        Assert.True(MultiplayerManager.FindGame1v1PlayfabMatchmaking(
            50, OnlineServicePF.MyElo, MultiplayerManager.GenerateRoomName(0), 15, () => MultiplayerManager.FindBot(force: true, null)));
    }

    private void Wait(float seconds) => m_Services.Host.Step((int)(seconds * 60));
}
