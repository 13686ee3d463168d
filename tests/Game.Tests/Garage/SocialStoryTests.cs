using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Progression;
using Duneshift.Game.Race;
using Duneshift.Game.Social;
using Duneshift.Game.Tests.Backend;

namespace Duneshift.Game.Tests.Garage;

/// <summary>Two players on one server, one of them with a whole game.</summary>
public sealed class SocialStoryTests : DealerStory
{
    private const int SecondsUntilHeard = 6;

    private static SocialPanel Screen => Ui.SocialPanel;

    /// <summary>The row of the only friend.</summary>
    private static FriendUserItem Friend =>
        Screen.FriendsScrollRect.Content.Children.OfType<FriendUserItem>().Single(row => row is { Shown: true, Friend.IsMe: false });

    private static SocialInboxItem Letter => (SocialInboxItem)Screen.InboxScrollRect.CellOf(0)!;

    [Fact]
    public void Friends_meet_send_gifts_and_part()
    {
        OpenGarage();
        var other = new OtherPlayer(Services, "<b>Ilse</b>");
        other.Ask("sendFriendRequest", new { Destination = OnlineServicePF.PlayFabId });
        WaitUntil(() => Ui.NotifPanel.IsOpen);
        Wait(0.5f);
        Click(Ui.NotifPanel.YesButton);
        Wait(1);
        Assert.Equal((GarageScreen.Social, 1), (Ui.GarageScreen, Screen.CurrentTabIndex));
        Click(Letter.YesButton);
        Wait(0.5f);
        Assert.Empty(OnlineServicePF.InboxMessages);

        Press(Key.Q);
        Wait(0.5f);
        Assert.Equal("<b>Ilse</b>", Friend.Friend!.DisplayName);
        Assert.Contains(">1/2<", Screen.OnlineText.Text, StringComparison.Ordinal);
        Click(Friend.GiftButton);
        // The services' time is in whole seconds, so the game's clock may be one second behind.
        Wait(2.1f);
        Assert.False(Friend.GiftButton.Usable);
        Assert.StartsWith("23:59:5", Friend.GiftButton.Text);
        Assert.Single(other.Ask("getInbox")!["RGIFTS"]!.AsArray());

        other.Ask("sendGiftToFriend", new { FriendId = OnlineServicePF.PlayFabId });
        Wait(SecondsUntilHeard);
        Press(Key.E);
        Wait(0.5f);
        var coins = OnlineServicePF.Coins;
        Click(Letter.ClaimButton);
        Wait(0.5f);
        Assert.Equal(coins + OnlineServicePF.FriendGiftAmount, OnlineServicePF.Coins);
        Assert.Equal(OnlineServicePF.FriendGiftAmount, Ui.TopPanel.UserGold.InFlight);

        other.Ask("updateDisplayName", new { DisplayName = "Ilse II" });
        Press(Key.Q);
        Wait(0.5f);
        Assert.Equal("Ilse II", Friend.Friend!.DisplayName);
        Click(Friend.MoreButton);
        // News of friends mustn't take the menu away.
        OnlineServicePF.RefreshFriends();
        Wait(0.5f);
        Click(Friend.ContextRemoveButton);
        Wait(0.5f);
        Assert.Equal(1, OnlineServicePF.FriendCount);
        Click(Ui.ApprovePanel.YesButton);
        Wait(0.5f);
        Assert.Equal((0, 0), (OnlineServicePF.FriendCount, Errors));
        Assert.Single(other.Ask("getFriendLeaderboard")!["Leaderboard"]!.AsArray());
    }

    [Fact]
    public void A_friend_who_leaves_gets_no_gift_and_is_gone_from_the_list()
    {
        OpenGarage();
        var other = Befriender("Juno");
        OnlineServicePF.HandleFriendRequest(other.Id, acceptFriend: true);
        Ui.OpenSocialScreen(0);
        Wait(1);
        other.Ask("removeFriend", new { FriendId = OnlineServicePF.PlayFabId });
        Click(Friend.GiftButton);
        Wait(0.5f);
        Assert.Equal((Localization.Localize("ID_GiftRefused"), 0), (Ui.InfoPanel.InfoText.Text, OnlineServicePF.FriendCount));
    }

    [Fact]
    public void Whoever_clicks_on_after_an_answer_doesnt_refuse_the_request_behind_it()
    {
        OpenGarage();
        SendGift();
        Befriender("Ilse");
        Befriender("Otto");
        Ui.OpenSocialScreen(1);
        WaitUntil(() => OnlineServicePF.InboxMessages.Count == 3 && Letter.ClaimButton.Shown);
        Wait(0.5f);
        var place = Hands.MiddleOf(Letter.ClaimButton);
        Click(Letter.ClaimButton);
        WaitUntil(() => Letter.NoButton.Shown);
        Wait(0.3f);
        ClickAt(place);
        Wait(0.5f);
        Assert.Equal(2, OnlineServicePF.InboxMessages.Count);
        ClickAt(place);
        WaitUntil(() => OnlineServicePF.InboxMessages.Count == 1);
        ClickAt(place);
        Wait(0.5f);
        Assert.Single(OnlineServicePF.InboxMessages);
    }

    [Fact]
    public void Whoever_claims_on_doesnt_refuse_a_request_though_a_friend_came_online_before_the_answer()
    {
        OpenGarage();
        var other = SendGift();
        Befriender("Ilse");
        Ui.OpenSocialScreen(1);
        WaitUntil(() => OnlineServicePF.InboxMessages.Count == 2);
        Wait(1);
        var (row, place) = (Letter, Hands.MiddleOf(Letter.ClaimButton));
        BackendClient.SecondsOnTheWay = 0.4f;
        Click(row.ClaimButton);
        Wait(0.2f);
        OnlineServicePF.UpdateFriendSeen(other.Id, OnlineServicePF.GetFriend(other.Id)!.LastSeenEpoch + 300);
        Assert.False(row.ClaimButton.Usable);
        WaitUntil(() => row.NoButton.Shown);
        Wait(0.1f);
        ClickAt(place);
        Wait(2);
        Assert.Single(OnlineServicePF.InboxMessages);
    }

    [Fact]
    public void Friends_are_listed_also_for_an_account_that_has_fewer_than_the_last_one()
    {
        OpenGarage();
        for (var i = 0; i < 14; i++) OnlineServicePF.HandleFriendRequest(Befriender($"Juno {i}").Id, acceptFriend: true);
        Ui.OpenSocialScreen(0);
        WaitUntil(() => Screen.FriendsScrollRect.Count == 15);
        Screen.FriendsScrollRect.ScrollTo(Screen.FriendsScrollRect.MostOffset, 0);
        Press(Key.Escape);
        Wait(1);
        OnlineServicePF.LoginWithCustomId("a secret of another device");
        Wait(2);
        Ui.OpenSocialScreen(0);
        Wait(1);
        Assert.Equal((1, 0), (Screen.FriendsScrollRect.Count, Errors));
    }

    [Fact]
    public void Friends_stay_in_the_list_though_the_connection_was_lost_during_a_race()
    {
        OpenGarage();
        OnlineServicePF.HandleFriendRequest(Befriender("Juno").Id, acceptFriend: true);
        Wait(1);
        Services.LosesAnswers = true;
        SceneLoader.Load(GarageScene.Name);
        WaitUntil(() => CurrentCar != null);
        Wait(3);
        Ui.OpenSocialScreen(0);
        Wait(1);
        Assert.Equal("Juno", Friend.Friend!.DisplayName);
    }

    [Fact]
    public void Whoever_is_about_to_race_a_friend_doesnt_challenge_another_who_takes_the_place()
    {
        var row = ShowLastOfTwoFriends();
        var friend = row.Friend!;
        Services.Host.Point(InputKind.PointerMove, Hands.MiddleOf(row.ChallengeButton));
        // The friend moves to the top of the list.
        OnlineServicePF.UpdateFriendSeen(friend.Id, friend.LastSeenEpoch + 300);
        Assert.NotEqual(friend, row.Friend);
        Click(row.ChallengeButton);
        Wait(0.5f);
        Assert.Equal(GarageScreen.Social, Ui.GarageScreen);
        Click(row.ChallengeButton);
        Wait(0.5f);
        Assert.Equal(GarageScreen.Loading, Ui.GarageScreen);
    }

    [Fact]
    public void Whoever_is_about_to_refuse_a_request_doesnt_refuse_another_that_a_gift_moves_there()
    {
        OpenGarage();
        var friend = Befriender("Juno");
        OnlineServicePF.HandleFriendRequest(friend.Id, acceptFriend: true);
        foreach (var name in (string[])["Ilse", "Otto"]) Befriender(name);
        Ui.OpenSocialScreen(1);
        WaitUntil(() => OnlineServicePF.InboxMessages.Count == 2);
        Wait(1);
        var row = (SocialInboxItem)Screen.InboxScrollRect.CellOf(1)!;
        Services.Host.Point(InputKind.PointerMove, Hands.MiddleOf(row.NoButton));
        friend.Ask("sendGiftToFriend", new { FriendId = OnlineServicePF.PlayFabId });
        OnlineServicePF.UpdateInbox();
        WaitUntil(() => OnlineServicePF.InboxMessages.Count == 3);
        Click(row.NoButton);
        Wait(1);
        Assert.Equal(3, OnlineServicePF.InboxMessages.Count);
        // Keys stay with the request.
        var request = row.Message;
        Press(Key.Down);
        Focus.Set(row.NoButton);
        Services.Time.Pass(TimeSpan.FromDays(1));
        friend.Ask("sendGiftToFriend", new { FriendId = OnlineServicePF.PlayFabId });
        OnlineServicePF.UpdateInbox();
        WaitUntil(() => OnlineServicePF.InboxMessages.Count == 4);
        Wait(0.5f);
        Assert.Equal(request, Focus.Current!.Object.GetAbove<SocialInboxItem>()!.Message);
        Press(Key.Enter);
        Wait(1);
        Assert.DoesNotContain(request, OnlineServicePF.InboxMessages);
    }

    [Fact]
    public void Keys_stay_with_a_friend_who_moves_up_in_the_list()
    {
        var row = ShowLastOfTwoFriends();
        var friend = row.Friend!;
        Press(Key.Down);
        Focus.Set(row.ChallengeButton);
        Wait(0.5f);
        OnlineServicePF.UpdateFriendSeen(friend.Id, friend.LastSeenEpoch + 300);
        Wait(0.5f);
        Assert.NotEqual(friend, row.Friend);
        var marked = Focus.Current!.Object.GetAbove<FriendUserItem>()!;
        Assert.Equal((friend, marked.ChallengeButton), (marked.Friend, Focus.Current));
    }

    [Fact]
    public void Keys_stay_with_a_friend_who_moves_out_of_sight()
    {
        OpenGarage();
        for (var i = 0; i < 14; i++) OnlineServicePF.HandleFriendRequest(Befriender($"Juno {i}").Id, acceptFriend: true);
        Ui.OpenSocialScreen(0);
        WaitUntil(() => Screen.FriendsScrollRect.Count == 15);
        Wait(1);
        var row = (FriendUserItem)Screen.FriendsScrollRect.CellOf(3)!;
        var friend = row.Friend!;
        Press(Key.Down);
        Focus.Set(row.ChallengeButton);
        // All others come online, so that this friend is now the last.
        foreach (var other in OnlineServicePF.Friends.Where(other => other != friend).ToList())
            OnlineServicePF.UpdateFriendSeen(other.Id, friend.LastSeenEpoch + 100);
        Wait(0.5f);
        var marked = Focus.Current!.Object.GetAbove<FriendUserItem>()!;
        Assert.Equal((friend, marked.ChallengeButton, true), (marked.Friend, Focus.Current, Focus.IsInFront(Focus.Current)));
    }

    [Fact]
    public void A_friend_who_stays_online_is_seen_again_in_an_open_list()
    {
        OpenGarage();
        var other = Befriender("Juno");
        OnlineServicePF.HandleFriendRequest(other.Id, acceptFriend: true);
        Ui.OpenSocialScreen(0);
        Wait(61);
        var before = Friend.Friend!.LastSeenEpoch;
        other.Ask("getInbox");
        Wait(121);
        Assert.InRange(Friend.Friend!.LastSeenEpoch, before + 60, before + 120);
    }

    [Fact]
    public void A_friends_new_picture_is_in_the_list_at_the_next_look()
    {
        OpenGarage();
        var other = Befriender("Juno");
        OnlineServicePF.HandleFriendRequest(other.Id, acceptFriend: true);
        Ui.OpenSocialScreen(0);
        Wait(1);
        other.Ask("buyExpression", new { Id = 1, Category = "Avatars" });
        var address = (string)other.Ask("updateUserPreferences", new { UserPreferences = new { EquippedExpressions = new { EquippedAvatar = 1 } } })!["AvatarUrl"]!;
        Assert.NotEqual(address, Friend.Friend!.AvatarUrl);
        Press(Key.E);
        Press(Key.Q);
        Wait(1);
        Assert.Equal(address, Friend.Friend.AvatarUrl);
    }

    [Fact]
    public void Whoever_asks_somebody_that_has_asked_already_has_a_friend_at_once()
    {
        OpenGarage();
        var other = Befriender("Juno");
        Ui.OpenSocialScreen(1);
        WaitUntil(() => OnlineServicePF.InboxMessages.Count == 1);
        Wait(1);
        Click(Letter);
        Wait(1);
        Click(Ui.ProfileMainPanel.ProfilePanel.AddFriendButton);
        Wait(0.5f);
        Assert.Equal(
            (Localization.Localize("ID_AddedFriendList"), false, 0, true),
            (Ui.ApprovePanel.InfoText.Text, Ui.ProfileMainPanel.ProfilePanel.AddFriendButton.Shown, OnlineServicePF.InboxMessages.Count,
                OnlineServicePF.GetFriend(other.Id) != null));
    }

    [Fact]
    public void No_banner_asks_for_an_answer_that_was_given_before_it_came()
    {
        OpenGarage();
        var other = Befriender("Juno");
        OnlineServicePF.SendFriendRequest(other.Id);
        Wait(SecondsUntilHeard);
        Assert.Equal((1, false), (OnlineServicePF.FriendCount, Ui.NotifPanel.IsOpen));
    }

    [Fact]
    public void Players_see_their_new_names_among_their_friends()
    {
        OpenGarage();
        Ui.OpenSocialScreen(0);
        Wait(1);
        OnlineServicePF.UpdateDisplayName("Nova");
        Wait(0.5f);
        Assert.Contains(Screen.FriendsScrollRect.CellOf(0)!.Children.OfType<Label>(), label => label.Text == "Nova");
    }

    [Fact]
    public void Whoever_has_no_room_for_another_friend_hears_it_and_keeps_the_request()
    {
        OpenGarage();
        for (var i = 0; i < 50; i++) OnlineServicePF.HandleFriendRequest(Befriender($"Juno {i}").Id, acceptFriend: true);
        Befriender("Ilse");
        Ui.OpenSocialScreen(1);
        WaitUntil(() => OnlineServicePF.InboxMessages.Count == 1);
        Wait(0.5f);
        Click(Letter);
        Wait(1);
        // Since Ilse has asked already, this would accept her request.
        Click(Ui.ProfileMainPanel.ProfilePanel.AddFriendButton);
        Wait(0.5f);
        Assert.Equal(Localization.Localize("ID_FriendListFull"), Ui.ApprovePanel.InfoText.Text);

        Ui.OpenSocialScreen(1);
        Wait(0.5f);
        Click(Letter.YesButton);
        Wait(0.5f);
        Assert.Equal((Localization.Localize("ID_FriendListFull"), 50, 1), (Ui.InfoPanel.InfoText.Text, OnlineServicePF.FriendCount, OnlineServicePF.InboxMessages.Count));
        Assert.True(Letter.YesButton.Usable);
    }

    [Theory]
    [InlineData(299, "Online now")]
    [InlineData(300, "5 min ago")]
    [InlineData(4 * 3600 - 1, "3 h ago")]
    [InlineData(4 * 3600, "Away for 4 h")]
    [InlineData(86_400, "Away for 1 d")]
    [InlineData(5 * 86_400, "Offline")]
    public void A_friend_was_there_as_long_ago_as_it_says(int seconds, string text)
    {
        OpenGarage();
        Assert.Equal((text, "Online now"), (FriendUserItem.DescribeSeen(seconds, isMe: false).Text, FriendUserItem.DescribeSeen(seconds, isMe: true).Text));
    }

    [Fact]
    public void While_the_server_is_away_nobody_stands_there_as_online_and_a_sign_tells_why()
    {
        OpenGarage();
        foreach (var isAway in (bool[])[true, false])
        {
            Services.Reachable = !isAway;
            WaitUntil(() => BackendClient.IsReachable != isAway);
            Wait(0.1f);
            Assert.Equal(
                isAway ? ("1 min ago", "Offline") : ("Online now", "Online now"),
                (FriendUserItem.DescribeSeen(20, isMe: false).Text, FriendUserItem.DescribeSeen(20, isMe: true).Text));
            Assert.Equal(isAway, Ui.UserPanel.Object.GetAllBelow<Label>().Single(label => label.Text == "Offline").Parent!.Shown);
        }
    }

    [Theory]
    [InlineData("$(reboot)", "$(reboot) wants to be your friend")]
    [InlineData("", "Driver wants to be your friend")]
    public void Whoever_has_minimised_the_game_hears_of_friends_on_the_desktop(string name, string title)
    {
        OpenGarage();
        var other = new OtherPlayer(Services, name);
        var notices = new List<(string Title, Action? Opened)>();
        DesktopNotices.Shower = (title, _, opened) => notices.Add((title, opened));
        GameHost.Pause(true);
        other.Ask("sendFriendRequest", new { Destination = OnlineServicePF.PlayFabId });
        Wait(SecondsUntilHeard);
        Assert.Equal((title, false), (Assert.Single(notices).Title, Ui.NotifPanel.IsOpen));
        GameHost.Pause(false);
        notices[0].Opened!();
        Wait(1);
        Assert.Equal((GarageScreen.Social, 1), (Ui.GarageScreen, Screen.CurrentTabIndex));
    }

    [Fact]
    public void Whoever_has_minimised_the_game_hears_when_the_next_gift_is_ready()
    {
        OpenGarage();
        var notices = new List<string>();
        DesktopNotices.Shower = (title, text, _) => notices.Add($"{title} {text}");
        // There are no notifications for the first two gifts.
        TakeGifts(1);
        GameHost.Pause(true);
        GameHost.Pause(false);
        TakeGifts(2);
        GameHost.Pause(true);
        Wait(120);
        Doze.Rest();
        Assert.Empty(notices);
        Wait(2);
        Doze.Rest();
        Assert.Contains("250", Assert.Single(notices), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_comes_during_a_race_is_told_at_home_if_it_is_still_news(bool isAnswered)
    {
        OpenGarage();
        SceneLoader.Load(GameManager.RaceSceneName);
        WaitUntil(() => IngarageUI.Instance == null);
        var other = Befriender("Juno");
        Wait(SecondsUntilHeard);
        // The player may have sent a request too, from the result screen.
        if (isAnswered) OnlineServicePF.SendFriendRequest(other.Id);
        Wait(1);
        SceneLoader.Load(GarageScene.Name);
        WaitUntil(() => IngarageUI.Instance != null);
        Wait(1);
        Assert.Equal(!isAnswered, Ui.NotifPanel.IsOpen);
    }

    /// <summary>Opens the list of friends, with the player above both.</summary>
    private FriendUserItem ShowLastOfTwoFriends()
    {
        OpenGarage();
        foreach (var name in (string[])["Juno", "Ilse"]) OnlineServicePF.HandleFriendRequest(Befriender(name).Id, acceptFriend: true);
        Ui.OpenSocialScreen(0);
        WaitUntil(() => OnlineServicePF.FriendCount == 2);
        Wait(1);
        OnlineServicePF.UpdateFriendSeen(OnlineServicePF.PlayFabId, OnlineServicePF.GetFriend(OnlineServicePF.PlayFabId)!.LastSeenEpoch + 100);
        return (FriendUserItem)Screen.FriendsScrollRect.CellOf(2)!;
    }

    private void ClickAt(Vector2 place)
    {
        Services.Host.Point(InputKind.PointerDown, place);
        Services.Host.Point(InputKind.PointerUp, place);
    }

    /// <summary>Creates a player who sends a friend request.</summary>
    private OtherPlayer Befriender(string name)
    {
        var player = new OtherPlayer(Services, name);
        player.Ask("sendFriendRequest", new { Destination = OnlineServicePF.PlayFabId });
        return player;
    }

    /// <summary>Sets how many gifts were claimed; the next one is ready in 61 seconds.</summary>
    private static void TakeGifts(int taken) => OnlineServicePF.GetGift(GiftType.Cash).ParseGiftResult(
        new HandleRewardedGiftsReply { Gifts = [.. Enumerable.Range(0, 4).Select(place => new VideoGift(place < taken ? 1 : 0, 250, 61))] });

    /// <summary>Gives access to what runs while the window is minimised.</summary>
    private sealed class Doze : GameHost
    {
        public static new void Rest() => GameHost.Rest();
    }

    /// <summary>Lets a friend send a gift, and returns the friend.</summary>
    private OtherPlayer SendGift()
    {
        var friend = Befriender("Juno");
        OnlineServicePF.HandleFriendRequest(friend.Id, acceptFriend: true);
        Wait(0.5f);
        friend.Ask("sendGiftToFriend", new { FriendId = OnlineServicePF.PlayFabId });
        return friend;
    }
}
