using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Online.Screens;
using Duneshift.Game.Social;
using Duneshift.Game.Tests.Backend;

namespace Duneshift.Game.Tests.Garage;

/// <summary>Names that could be mistaken for markup.</summary>
public sealed class NameStoryTests : DealerStory
{
    [Theory]
    [InlineData("<b>{0}</b>")]
    [InlineData("<color=red>!")]
    [InlineData("{size} שלום")]
    [InlineData("🇵🇹👨‍👩‍👧🚗🏁🔥🎉🇩🇪👩🏽‍🚀🚗🏁🔥🎉🇫🇮🐫🌵")]
    public void Every_screen_shows_a_name_as_it_was_written(string name)
    {
        OpenGarage();
        OnlineServicePF.UpdateDisplayName(name);
        Wait(0.5f);
        AssertShown(name, Ui.UserPanel);

        var other = new OtherPlayer(Services, name);
        other.Ask("sendFriendRequest", new { Destination = OnlineServicePF.PlayFabId });
        WaitUntil(() => Ui.NotifPanel.IsOpen);
        Wait(0.5f);
        AssertShown(name, Ui.NotifPanel);
        Click(Ui.NotifPanel.YesButton);
        Wait(1);
        var letter = (SocialInboxItem)Ui.SocialPanel.InboxScrollRect.CellOf(0)!;
        AssertShown(name, letter);
        Click(letter.YesButton);
        Press(Key.Q);
        Wait(0.5f);
        var rows = Ui.SocialPanel.FriendsScrollRect.Content.Children.OfType<FriendUserItem>().Where(row => row.Shown).ToList();
        Assert.Equal(2, rows.Count);
        Assert.All(rows, row => AssertShown(name, row));

        var friend = rows.Single(row => !row.Friend!.IsMe);
        Click(friend.MoreButton);
        Wait(0.5f);
        Click(friend.ContextRemoveButton);
        Wait(0.5f);
        AssertShown(name, Ui.ApprovePanel);
        Press(Key.Escape);
        Wait(0.5f);
        Click(friend);
        Wait(1);
        AssertShown(name, Ui.ProfileMainPanel);
        while (Ui.GarageScreen != GarageScreen.Main)
        {
            Press(Key.Escape);
            Wait(0.5f);
        }

        Click(Ui.UserPanel.LeaderboardButton);
        Wait(1);
        AssertShown(name, Ui.LeaderboardPanel);
        Press(Key.Escape);
        Wait(0.5f);

        Ui.SendFriendChallenge(other.Id);
        Wait(0.5f);
        Assert.Equal(GarageScreen.Loading, Ui.GarageScreen);
        Assert.Equal([name, name], Below(Ui.LoadingPanel).OfType<RacerName>().Select(racer => Read(racer.Called)));
        Assert.Equal(2, Below(Ui.LoadingPanel).OfType<RecentResults>().Count());
        Assert.Equal(0, Errors);
    }

    [Fact]
    public void No_name_covers_the_screen_from_within_a_sentence()
    {
        const string name = "<size=999>XXXX";
        Assert.Contains(name, Read("{0} calls".Fill(new DriverName(name))));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void One_press_of_Escape_leaves_the_question_for_a_name_and_nothing_else(bool hasClickedBeside)
    {
        OpenGarage();
        Click(Ui.UserPanel);
        Wait(0.5f);
        Click(Ui.ProfileMainPanel.ProfilePanel.EditNameButton);
        Wait(0.5f);
        if (hasClickedBeside) Click(Ui.NicknamePanel.Input.Parent!.Children[0]);
        Press(Key.Escape);
        Wait(0.5f);
        Assert.Equal((false, true, false), (Ui.NicknamePanel.Shown, Ui.ProfileMainPanel.Shown, Ui.ApprovePanel.IsOpen));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_cant_write_with_a_gamepad_goes_on_with_the_usual_name(bool takesItUpLate)
    {
        OpenGarage();
        Press(takesItUpLate ? Key.Up : Key.PadUp);
        Ui.OpenNicknamePanel();
        Wait(1.5f);
        if (takesItUpLate) Press(Key.PadSouth);
        Press(Key.PadSouth);
        Wait(0.5f);
        Assert.Equal(("Player", false), (OnlineServicePF.DisplayName, Ui.NicknamePanel.Shown));
    }

    [Fact]
    public void A_gamepad_beside_the_keyboard_leaves_the_name_to_who_types()
    {
        OpenGarage();
        Input.SetAxis(PadAxis.RightTrigger, 1);
        Ui.OpenNicknamePanel();
        Wait(1.5f);
        // Something lies on it.
        Press(Key.Backspace);
        Type("Alex");
        Press(Key.Enter);
        Wait(0.5f);
        Assert.Equal("Alex", OnlineServicePF.DisplayName);
    }

    [Fact]
    public void Who_writes_another_name_replaces_the_old_one()
    {
        OpenGarage();
        OnlineServicePF.UpdateDisplayName("Fast Eddie");
        Wait(0.5f);
        Ui.OpenNicknamePanel();
        Wait(0.5f);
        Type("Alex");
        Press(Key.Enter);
        Wait(0.5f);
        Assert.Equal("Alex", OnlineServicePF.DisplayName);
    }

    [Fact]
    public void A_name_that_nobody_could_check_is_not_called_taken()
    {
        OpenGarage();
        Ui.OpenNicknamePanel();
        Wait(0.5f);
        Ui.NicknamePanel.Input.Text = "Alex";
        Services.Reachable = false;
        Press(Key.Enter);
        Wait(0.5f);
        Assert.Equal(Localization.Localize("ID_YouMustBeOnline"), Ui.NicknamePanel.Warning);

        Services.Reachable = true;
        // The player presses again while waiting for the answer.
        Services.Meanwhile = _ => Ui.NicknamePanel.OkButton.Click();
        Press(Key.Enter);
        Wait(0.5f);
        Assert.Equal("Alex", OnlineServicePF.DisplayName);
        Assert.Single(Services.Requests, "updateDisplayName");
    }

    [Theory]
    [InlineData("Jo", "ID_NameTooShort")]
    [InlineData("\u200B\u200B\u200B", "ID_NameRefused")]
    public void A_refused_name_is_answered_with_the_reason(string name, string reason)
    {
        OpenGarage();
        Ui.OpenNicknamePanel();
        Wait(0.5f);
        Ui.NicknamePanel.Input.Text = name;
        Press(Key.Enter);
        Wait(0.5f);
        Assert.Equal((true, Localization.Localize(reason)), (Ui.NicknamePanel.Shown, Ui.NicknamePanel.Warning));
    }

    /// <summary>The first letter focuses the field. The game knows no key for that of the other name.</summary>
    [Theory]
    [InlineData("Eddie")]
    [InlineData("Åsa")]
    public void A_press_beside_the_field_does_not_keep_the_name_from_being_typed(string name)
    {
        OpenGarage();
        Ui.OpenNicknamePanel();
        Wait(0.5f);
        Ui.NicknamePanel.Input.Text = "";
        Click(Ui.NicknamePanel);
        Type(name);
        Press(Key.Enter);
        Wait(0.5f);
        Assert.Equal(name, OnlineServicePF.DisplayName);
    }

    private static void AssertShown(string name, Element screen) => Assert.Contains(name, string.Join('\n', Below(screen).OfType<Label>().Select(label => Read(label.Text))));

    private static IEnumerable<Element> Below(Element element) => element.Shown ? element.Children.SelectMany(Below).Prepend(element) : [];

    /// <summary>The visible part of a text: without tags and characters of no width.</summary>
    private static string Read(string text) =>
        Texts.Lay(text, new TextFormat(20, FontWeight.Medium)).Text.Replace("\u2060", "", StringComparison.Ordinal);
}
