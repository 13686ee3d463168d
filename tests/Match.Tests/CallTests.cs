/*
 * Runs the player's game and a friend against a real server process and checks how invitations are
 * made, refused, withdrawn and met. The friend is a plain client: Call, Refuse and TakeMessages
 * send its requests, and Join puts it into a room. The game advances while a test is inside
 * WaitUntil, and the friend listens after each frame. The constructor starts the server first and
 * makes the two friends, since the tests call each other by friend id. Time limits are read from
 * the real clock.
 */
using System.Text.Json.Nodes;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Online;

namespace Duneshift.Match.Tests;

/// <summary>A player and a friend invite each other to a race through the real server. The friend has no whole game.</summary>
public sealed class CallTests : IDisposable
{
    private readonly string m_Folder = Directory.CreateTempSubdirectory("duneshift-").FullName;
    private readonly ServerProcess m_Server;
    private readonly ServedGame m_Game;
    private readonly RoomPlayer m_Friend;

    public CallTests()
    {
        m_Server = new ServerProcess(m_Folder);
        m_Game = new ServedGame(m_Server.Address, "the player's secret");
        m_Friend = new RoomPlayer(new HttpServices(m_Server.Address), "the friend's secret");
        // One side asks and the other accepts. The wait is needed because the game learns of the
        // new friend in its own time.
        m_Friend.Ask("sendFriendRequest", new JsonObject { ["Destination"] = OnlineServicePF.PlayFabId });
        OnlineServicePF.HandleFriendRequest(m_Friend.Id, true);
        m_Game.WaitUntil(() => OnlineServicePF.GetFriend(m_Friend.Id) != null);
        // From here on the friend handles its room's traffic whenever the game waits, without a
        // thread of its own.
        m_Game.FramePassed = m_Friend.Listen;
    }

    private static IngarageUI Ui => IngarageUI.Instance!;

    public void Dispose()
    {
        m_Friend.Dispose();
        m_Server.Dispose();
        // Comes after the end of the server, which works in this folder.
        Directory.Delete(m_Folder, recursive: true);
    }

    [Theory]
    [InlineData("isn't there", 12)]
    [InlineData("refuses", 5)]
    [InlineData("says nothing", 25)]
    public async Task Nobody_waits_long_for_a_friend_who_doesnt_come(string friend, int seconds)
    {
        // Fetching messages once is what sets the other two friends apart from the one who isn't
        // there.
        if (friend != "isn't there") TakeMessages();
        Ui.SendFriendChallenge(m_Friend.Id);
        if (friend == "refuses") Refuse(await AwaitMessage("challenge"));

        // For the friend who refuses, the time starts after the refusal is sent, so the 5 seconds
        // don't include the way of the challenge.
        var began = Clock.Real;
        m_Game.WaitUntil(() => Ui.ApprovePanel.IsOpen);
        Assert.InRange(Clock.Real - began, 0, seconds);
        Assert.NotEqual(GarageScreen.Loading, Ui.GarageScreen);
        Assert.EndsWith("can't race right now.", Ui.ApprovePanel.InfoText.Text, StringComparison.Ordinal);
    }

    /// <summary>The players' ids decide whose room is used, so both choose the same one.</summary>
    [Theory]
    [InlineData("0", true, false)]
    [InlineData("z", false, false)]
    [InlineData("0", true, true)]
    public async Task Friends_who_call_each_other_at_once_meet(string theirRoom, bool isTheirs, bool areTheyFirst)
    {
        // The cases differ in the friend's room: with "0" both meet there, with "z" in the
        // player's room. The third repeats the first, but the friend's call is already on the
        // screen when the player calls.
        TakeMessages();
        if (areTheyFirst)
        {
            Call(theirRoom);
            m_Game.WaitUntil(() => Ui.NotifPanel.IsOpen);
        }

        Ui.SendFriendChallenge(m_Friend.Id);
        var myRoom = await AwaitMessage("challenge");
        if (!areTheyFirst) Call(theirRoom);
        // The friend goes straight to the expected room. If the game had chosen the other one, the
        // two would never connect and the wait would fail.
        m_Friend.Join(isTheirs ? theirRoom : myRoom);
        m_Game.WaitUntil(() => MultiplayerManager.IsOpponentConnected);
        Assert.Equal(m_Friend.Id, MultiplayerManager.Opponent!.Id);
    }

    [Fact]
    public async Task A_call_reaches_newcomers_over_any_offer_and_ends_for_both_without_an_answer()
    {
        TakeMessages();
        // A player in the tutorial must be shown the call as well.
        Ui.InTutorial = true;
        Call("a room");
        m_Game.WaitUntil(() => Ui.NotifPanel.IsOpen);
        // Nobody touches the panel, so the refusal that reaches the friend is sent by the game
        // itself, with the room of the call.
        Assert.Equal("a room", await AwaitMessage("crefused"));

        // The friend has already left the next room.
        Call("another room");
        m_Game.WaitUntil(() => Ui.NotifPanel.IsOpen);
        Ui.NotifPanel.YesButton.Click();
        m_Game.WaitUntil(() => MultiplayerManager.RequestedRoomName == "another room");
        // The player has agreed and asked for the room, but no one is in it. The message must come
        // within 20 seconds.
        var began = Clock.Real;
        m_Game.WaitUntil(() => Ui.ApprovePanel.IsOpen);
        Assert.InRange(Clock.Real - began, 0, 20);
        Assert.Equal("Your friend isn't waiting any more. Arrange a new race.", Ui.ApprovePanel.InfoText.Text);
    }

    [Fact]
    public async Task Whoever_goes_back_lets_nobody_follow_in_vain()
    {
        TakeMessages();
        Call("a room");
        m_Game.WaitUntil(() => Ui.NotifPanel.IsOpen);
        var began = Clock.Real;
        // Here the friend withdraws its own call, through the same request as a refusal. The open
        // question has to vanish without the player's doing.
        Refuse("a room");
        m_Game.WaitUntil(() => !Ui.NotifPanel.IsOpen);
        Assert.InRange(Clock.Real - began, 0, 3);

        Call("another room");
        m_Game.WaitUntil(() => Ui.NotifPanel.IsOpen);
        Ui.NotifPanel.YesButton.Click();
        m_Game.WaitUntil(() => MultiplayerManager.RequestedRoomName == "another room");
        began = Clock.Real;
        // Now the withdrawal comes after the player has agreed and is on the way into the room.
        Refuse("another room");
        m_Game.WaitUntil(() => Ui.ApprovePanel.IsOpen);
        Assert.InRange(Clock.Real - began, 0, 5);

        // The player clicks on the desktop notification too late.
        Ui.ApprovePanel.YesButton.Click();
        // The refusal arrives before the player follows the invitation, and some seconds pass in
        // between. The game must still remember it.
        Refuse("a room of before");
        m_Game.WaitUntil(() => Clock.Real > began + 12);
        Ui.HandleInviteJoinFromChallenge("a room of before", "", "");
        // There is no wait before this, so the message has to open at once instead of after a vain
        // attempt to join.
        Assert.True(Ui.ApprovePanel.IsOpen);

        Ui.SendFriendChallenge(m_Friend.Id);
        var room = await AwaitMessage("challenge");
        Ui.OnBackPressed();
        // Going back must tell the friend, and with the same room as in the challenge, so that the
        // friend knows which call has ended.
        Assert.Equal(room, await AwaitMessage("crefused"));
    }

    /// <summary>
    /// A player who invites a friend with a link turns to another window to send it, perhaps before the services have answered.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_friend_who_comes_calls_the_player_back_to_the_game_and_learns_at_once_of_its_end(bool isMinimised)
    {
        MultiplayerManager.SetupOrJoinFriendGame("a room", "", "");
        (m_Game.IsMinimised, Input.HasFocus) = (isMinimised, false);
        var began = Clock.Real;
        // The game spends six seconds in the background before the friend comes, so it has to keep
        // its room open there.
        m_Game.WaitUntil(() => Clock.Real > began + 6);
        m_Friend.Join("a room");
        m_Game.WaitUntil(() => m_Game.IsCalledBack);
        Assert.True(MultiplayerManager.IsOpponentConnected);

        m_Game.Close();
        // The closed game passes no more frames, so the friend has to listen by itself here.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            m_Friend.Listen();
            return m_Friend.IsAlone;
        }, TimeSpan.FromSeconds(3)));
    }

    /// <summary>Who has begun to search writes to others to do the same.</summary>
    [Fact]
    public void Whoever_searches_in_the_same_room_meets_a_player_who_has_minimised_the_game()
    {
        TakeMessages();
        var room = MultiplayerManager.GenerateRoomName(0);
        // The callback would run if the search ended without an opponent, which fails the test.
        MultiplayerManager.FindGame1v1PlayfabMatchmaking(50, OnlineServicePF.MyElo, room, 60, () => Assert.Fail("The search has ended"));
        var began = Clock.Real;
        // The search gets a second to begin before the game is minimised. It then has to last 14
        // more seconds in the background.
        m_Game.WaitUntil(() => Clock.Real > began + 1);
        m_Game.IsMinimised = true;
        m_Game.WaitUntil(() => Clock.Real > began + 15);
        // The friend's ticket names the same room and versions as the player's search, so that the
        // two can be matched.
        var ticket = (string)m_Friend.Ask("createMatchmakingTicket", new JsonObject
        {
            ["Room"] = room, ["CompatVersion"] = MultiplayerManager.CompatVersion, ["RoomVersion"] = RoomVersion.Current,
        })["TicketId"]!;
        var match = m_Friend.Ask("getMatchmakingTicket", new JsonObject { ["TicketId"] = ticket })["MatchId"];
        // The friend asks a single time, so the player's ticket must still be valid at the server
        // when the friend's is made.
        Assert.NotNull(match);
        m_Friend.Join((string)match!);
        m_Game.WaitUntil(() => m_Game.IsCalledBack);
        Assert.Equal(m_Friend.Id, MultiplayerManager.Opponent!.Id);
    }

    /// <summary>
    /// The room travels as GameId and is read back from messages as qz_gameId.
    /// </summary>
    private void Call(string room) => m_Friend.Ask(
        "sendChallenge", new JsonObject { ["Destination"] = OnlineServicePF.PlayFabId, ["GameId"] = room, ["Version"] = 1 });

    private void Refuse(string room) =>
        m_Friend.Ask("refuseChallenge", new JsonObject { ["Destination"] = OnlineServicePF.PlayFabId, ["GameId"] = room });

    private JsonArray TakeMessages() => m_Friend.Ask("takeMessages")["Messages"]!.AsArray();

    /// <returns>The room in the message.</returns>
    private async Task<string> AwaitMessage(string type)
    {
        // The server only answers when there is a message.
        var asking = Task.Run(() =>
        {
            // Messages of other types that arrive meanwhile are dropped, so a test has to await
            // messages in the order in which they come.
            while (true)
                if (TakeMessages().FirstOrDefault(message => (string?)message!["qz_mtype"] == type) is { } found) return (string)found["qz_gameId"]!;
        });
        // The request blocks until there is a message, and the game has to go on to cause one. So
        // the friend asks on another thread while the frames run here. Awaiting the finished task
        // then returns the room or throws what went wrong in it.
        m_Game.WaitUntil(() => asking.IsCompleted);
        return await asking;
    }
}
