using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Storage;
using Duneshift.Engine.Web;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Menus;
using Duneshift.Game.Progression;
using Duneshift.Game.Race;
using Duneshift.Game.Social;
using Duneshift.Game.StartUp;
using Duneshift.Game.Store;
using Duneshift.Game.Tests.Backend;

namespace Duneshift.Game.Tests.Garage;

/// <summary>A player who names the account, moves it to another machine, and deletes it.</summary>
public sealed class AccountStoryTests : DealerStory
{
    private static ProfilePanel Profile => Ui.ProfileMainPanel.ProfilePanel;

    [Theory]
    [InlineData(ConnectAccountPanel.AccountType.Facebook)]
    [InlineData(ConnectAccountPanel.AccountType.Apple)]
    public void A_second_machine_takes_over_the_garage_of_the_first(ConnectAccountPanel.AccountType kind)
    {
        OpenGarageWithTwoCars();
        var choices = OnlineServicePF.GetExpressionsEquipmentViewModel();
        choices.Emojis[0].Hidden = true;
        OnlineServicePF.UpdateExpressionsEquipmentViewModel(choices);
        Wait(1);
        SignIn(kind, "secret");
        Assert.Equal((true, false), (Ui.ApprovePanel.IsOpen, Registry.LoginType == LoginType.Custom));
        var (player, coins, level) = (OnlineServicePF.PlayFabId, OnlineServicePF.Coins, OnlineServicePF.MyLevel);

        OpenGarageElsewhere();
        Assert.NotEqual((player, level), (OnlineServicePF.PlayFabId, OnlineServicePF.MyLevel));
        SignIn(kind, "a guess");
        Assert.True(Ui.PracticeSignIn.Shown);
        while (Popup.IsAnyOpen) Press(Key.Escape);
        SignIn(kind, "secret");
        Assert.True(Ui.ConflictAccountPanel.Shown);
        // The connection is lost for a moment just after the login.
        OnlineServicePF.LoggedIn += () => Services.Reachable = false;
        Click(Ui.ConflictAccountPanel.TakeButton);
        Wait(1);
        Assert.Equal(level, OnlineServicePF.MyLevel);
        Services.Reachable = true;
        Wait(7);
        Assert.Equal((player, coins), (OnlineServicePF.PlayFabId, OnlineServicePF.Coins));
        Assert.Contains("G6", Cars.Cars.Where(card => card.IsOwned).Select(card => card.CarRepoItem.CarName));
        Assert.Equal((false, true), (Ui.ProfileMainPanel.Shown, Registry.UserPreferences.EquippedExpressions.Emojis[0].Hidden));

        // From now on the machine's own key opens the account too.
        Services.Secret = Registry.CustomAuthId;
        Services.StartGame("elsewhere");
        Services.LogIn();
        Assert.Equal((player, 0), (OnlineServicePF.PlayFabId, Errors));
    }

    [Theory]
    [InlineData(ConnectAccountPanel.AccountType.Facebook)]
    [InlineData(ConnectAccountPanel.AccountType.Apple)]
    public void A_garage_that_was_taken_over_stays_though_the_game_ended_right_then(ConnectAccountPanel.AccountType kind)
    {
        OpenGarage();
        SignIn(kind, "secret");
        var player = OnlineServicePF.PlayFabId;
        OpenGarageElsewhere();
        SignIn(kind, "secret");
        OnlineServicePF.LoggedIn += () => Services.Reachable = false;
        Click(Ui.ConflictAccountPanel.TakeButton);
        Wait(1);

        Services.StartGame("elsewhere");
        Services.Reachable = true;
        GeneralManager.Initialize();
        WaitUntil(OnlineServicePF.IsLoggedIn);
        Assert.Equal(player, OnlineServicePF.PlayFabId);
    }

    [Fact]
    public void Whoever_gets_no_answer_to_the_choice_of_a_garage_is_told()
    {
        OpenGarage();
        SignIn(ConnectAccountPanel.AccountType.Apple, "secret");
        OpenGarageElsewhere();
        SignIn(ConnectAccountPanel.AccountType.Apple, "secret");
        Services.Reachable = false;
        Click(Ui.ConflictAccountPanel.TakeButton);
        Wait(6);
        Assert.Equal((Localization.Localize("ID_YouMustBeOnline"), true), (Ui.InfoPanel.InfoText.Text, Ui.InfoPanel.Shown));
    }

    [Fact]
    public void Whoever_has_closed_the_window_before_the_answer_isnt_asked_to_give_up_a_garage()
    {
        OpenGarage();
        SignIn(ConnectAccountPanel.AccountType.Apple, "secret");
        OpenGarageElsewhere();
        BackendClient.SecondsOnTheWay = 0.8f;
        SignIn(ConnectAccountPanel.AccountType.Apple, "secret");
        Press(Key.Escape);
        Assert.False(Popup.IsAnyOpen);
        Wait(5);
        Assert.False(Ui.ConflictAccountPanel.Shown);
        // The same sign-in leads there when the player wants it.
        Click(Profile.ConnectFacebookButton);
        Wait(0.5f);
        Click(Ui.ConnectAccountPanel.AppleButton);
        Wait(4);
        Assert.True(Ui.ConflictAccountPanel.Shown);
    }

    [Fact]
    public void An_account_with_fewer_cars_shows_one_of_them()
    {
        OpenGarageWithTwoCars();
        OnlineServicePF.LoginWithCustomId("a secret of another device");
        Wait(2);
        Assert.Equal(("Prius", "Prius"), (CurrentCar, Cars.SelectedCar?.CarRepoItem.CarName));
    }

    [Fact]
    public void Another_account_is_greeted_and_has_not_moved_up_by_standing_above_the_one_before()
    {
        OpenGarage();
        OnlineServicePF.StartRace(new StartRaceArguments());
        Wait(60);
        OnlineServicePF.UpdateScore(new UpdateScoreParams { startTime = OnlineServicePF.Fuel.StartRaceTime, vehicleIndex = 1, score = 3000, distance = 3000 });
        Wait(1);
        OpenGarageElsewhere();
        GameManager.EnteredTheRaceInThisRun = true;
        Wait(5);
        var rank = OnlineServicePF.EndlessLeaderboard.MyStats.Position;
        OnlineServicePF.LoginWithCustomId("a secret of this device");
        Wait(3);
        Assert.InRange(OnlineServicePF.EndlessLeaderboard.MyStats.Position, 0, rank - 1);
        Assert.Equal((true, false), (Ui.InfoPanel.Shown, Ui.UserPanel.LeaderboardButton.LeaderboardExclamation.Shown));
        Assert.Contains(Localization.Localize("ID_Driver"), Ui.InfoPanel.InfoText.Text);
    }

    [Fact]
    public void What_one_account_still_waits_for_can_be_bought_by_another()
    {
        OpenGarage();
        Earn();
        var speed = Panel.UpgradePanel.UpgradeItems[0];
        Click(speed.RewardedButton);
        Wait(3);
        Services.Reachable = false;
        WaitUntil(() => !AdManager.Instance.IsShowing);
        Assert.False(speed.Button.Usable);
        Services.Reachable = true;
        OnlineServicePF.LoginWithCustomId("a secret of another device");
        Wait(10);
        Assert.True(speed.Button.Usable);
    }

    [Fact]
    public void An_accounts_cars_complete_no_mission_of_the_account_before()
    {
        OpenGarageWithTwoCars();
        Wait(1);
        var secret = Services.Secret;
        OpenGarageElsewhere();
        Wait(1);
        var done = new List<IMission>();
        MissionManager.Instance.OnMissionBecameClaimable += done.Add;
        OnlineServicePF.LoginWithCustomId(secret);
        Wait(3);
        Assert.Equal(2, OnlineServicePF.OwnedCars.Count);
        Assert.Empty(done.Except(MissionManager.Instance.GetDisplayableMissions()));
    }

    [Fact]
    public void An_accounts_missions_come_also_after_a_lost_answer()
    {
        OpenGarage();
        var secret = Services.Secret;
        OpenGarageElsewhere();
        var sets = 0;
        MissionManager.Instance.OnMissionProgressesLoaded += _ => sets++;
        Services.Meanwhile = request =>
        {
            if (request != "getClientMissionData2") return;
            Services.FaultAt = (Services.Requests.Count - 1, RequestFault.LostAnswer);
            Services.Meanwhile = null;
        };
        OnlineServicePF.LoginWithCustomId(secret);
        Wait(5);
        Assert.Equal((null, 1), (Services.Meanwhile, sets));
    }

    [Fact]
    public void Whoever_keeps_this_machines_garage_may_disconnect_it_later()
    {
        OpenGarage();
        SignIn(ConnectAccountPanel.AccountType.Facebook, "secret");
        OpenGarageElsewhere();
        var player = OnlineServicePF.PlayFabId;
        SignIn(ConnectAccountPanel.AccountType.Facebook, "secret");
        Click(Ui.ConflictAccountPanel.KeepButton);
        Wait(1);
        Assert.Equal((player, LoginType.Facebook), (OnlineServicePF.PlayFabId, Registry.LoginType));
        Press(Key.Escape);
        Click(Profile.ConnectFacebookButton);
        Wait(0.5f);
        // The device's key is linked first, then the sign-in is unlinked.
        Services.FaultAt = (Services.Requests.Count + 1, RequestFault.LostAnswer);
        Click(Ui.ConnectAccountPanel.FacebookButton);
        Wait(1 + OnlineServicePF.SecondsBetweenTries);
        Assert.Equal((LoginType.Custom, false, 0), (Registry.LoginType, Registry.FacebookLinked, Errors));
        Assert.Equal(Localization.Localize("ID_AccountDisconnected"), Ui.ApprovePanel.InfoText.Text);

        // The next sign-in may be with another identity.
        Press(Key.Escape);
        Click(Profile.ConnectFacebookButton);
        Wait(0.5f);
        Click(Ui.ConnectAccountPanel.FacebookButton);
        Wait(0.5f);
        Assert.True(Ui.PracticeSignIn.Shown);
        Press(Key.Escape);
        Assert.Equal((false, true), (Ui.PracticeSignIn.Shown, Ui.ConnectAccountPanel.Shown));
    }

    [Fact]
    public void Names_are_counted_as_they_are_seen()
    {
        OpenGarage();
        Click(Ui.UserPanel);
        Wait(1);
        Click(Profile.EditNameButton);
        Wait(0.5f);
        Rename("Mi");
        Assert.NotEmpty(Ui.NicknamePanel.Warning);
        Press(Key.Enter);
        Wait(0.5f);
        Assert.True(Ui.NicknamePanel.Shown);
        Rename("  🇵🇹 Mara Voss the Fast  ");
        Press(Key.Enter);
        Wait(0.5f);
        Assert.Equal(("🇵🇹 Mara Voss the", false), (OnlineServicePF.DisplayName, Ui.NicknamePanel.Shown));
    }

    [Fact]
    public void A_name_is_kept_though_its_window_closes_before_the_answer()
    {
        OpenGarage();
        Ui.OpenNicknamePanel();
        Wait(0.5f);
        Rename("Mara");
        Ui.NicknamePanel.OkButton.Click();
        Ui.CloseModal(GarageScreen.Nickname);
        Wait(0.5f);
        Assert.Equal("Mara", OnlineServicePF.DisplayName);
    }

    [Fact]
    public void A_name_given_on_another_device_is_seen_here()
    {
        OpenGarage();
        _ = new OtherPlayer(Services, "Mara", Services.Secret);
        Wait(6);
        Assert.Equal("Mara", OnlineServicePF.DisplayName);
    }

    [Fact]
    public void A_deleted_account_is_gone_from_friends_and_from_the_device()
    {
        OpenGarage();
        // The device stores mission progress that the services haven't confirmed.
        Earn();
        var player = OnlineServicePF.PlayFabId;
        var friend = new OtherPlayer(Services, "Juno");
        OnlineServicePF.SendFriendRequest(friend.Id);
        Wait(0.5f);
        friend.Ask("handleFriendRequest", new { SourceId = OnlineServicePF.PlayFabId, Accept = 1 });
        Click(Ui.TopPanel.SettingsButton);
        Wait(0.5f);
        Click(Ui.SettingsPanel.DeleteAccount);
        Wait(0.5f);
        var dialog = Ui.DeleteAccountPanel;
        Click(dialog.YesButton);
        Wait(0.5f);
        Assert.True(OnlineServicePF.IsLoggedIn());
        Click(dialog.Toggle);
        Click(dialog.YesButton);
        Wait(0.5f);
        Assert.Equal((false, ""), (OnlineServicePF.IsLoggedIn(), Registry.CustomAuthId));
        Assert.Single(friend.Ask("getFriendLeaderboard")!["Leaderboard"]!.AsArray());
        // A friend's link must not close the window with the only way on.
        DeepLinkManager.Instance.OnLinkActivated($"{DeepLinkManager.Site}/qz-1v1?j=room");
        Wait(0.5f);
        Click(dialog.QuitButton);
        Assert.True(GameHost.Quitting);
        BackgroundFiles.Finish();
        var files = Directory.GetFiles(DataFolder.Path!).Where(file => !file.StartsWith(Services.File, StringComparison.Ordinal));
        Assert.DoesNotContain(files, file => File.ReadAllText(file).Contains(player, StringComparison.Ordinal));
    }

    [Fact]
    public void An_account_that_is_deleted_on_a_server_leaves_the_game_at_home_as_it_is()
    {
        (Registry.CustomAuthId, Registry.LoginType, Registry.FacebookAccessToken) = ("the key at home", LoginType.Facebook, "the sign-in at home");
        OpenGarage();
        (Registry.TutorialStep, Registry.SpeedUnit, Registry.SpeedUnitSet) = (TutorialStep.Completed, SpeedUnit.Mph, true);
        Network.Server = new Uri("https://elsewhere:5080/");
        // No server gets what opens the account on another.
        Assert.Equal((LoginType.Custom, ""), (Registry.LoginType, Registry.FacebookAccessToken));
        (Registry.CustomAuthId, Registry.LoginType, Registry.FacebookAccessToken) = ("the key there", LoginType.Facebook, "the sign-in there");
        OnlineServicePF.DeletePlayer();
        Wait(0.5f);
        Assert.Equal((false, "", LoginType.Custom, ""), (OnlineServicePF.IsLoggedIn(), Registry.CustomAuthId, Registry.LoginType, Registry.FacebookAccessToken));
        Network.Server = null;
        Assert.Equal((LoginType.Facebook, "the sign-in at home"), (Registry.LoginType, Registry.FacebookAccessToken));
        Assert.Equal(("the key at home", TutorialStep.Completed, SpeedUnit.Mph), (Registry.CustomAuthId, Registry.TutorialStep, Registry.SpeedUnit));
    }

    [Fact]
    public void No_new_account_passes_for_connected_after_the_old_one_was_deleted_elsewhere()
    {
        OpenGarage();
        (Registry.LoginType, Registry.FacebookAccessToken) = (LoginType.Facebook, "a sign-in that opens nothing any more");
        BackendClient.ForgetSession();
        GeneralManager.Initialize();
        WaitUntil(OnlineServicePF.IsLoggedIn);
        Assert.Equal((LoginType.Custom, ""), (Registry.LoginType, Registry.FacebookAccessToken));
    }

    [Fact]
    public void Whoever_cannot_delete_the_account_is_told_and_may_try_again()
    {
        OpenGarage();
        Ui.OpenDeleteAccountPanel();
        Wait(0.5f);
        var dialog = Ui.DeleteAccountPanel;
        Click(dialog.Toggle);
        Services.Reachable = false;
        Click(dialog.YesButton);
        Wait(0.5f);
        Assert.Equal((Localization.Localize("ID_YouMustBeOnline"), true), (dialog.InfoText.Text, dialog.YesButton.Usable));
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void An_account_that_was_deleted_without_an_answer_is_told_as_deleted_and_followed_by_no_other(bool hasDriven, bool isBack)
    {
        OpenGarage();
        Registry.CustomAuthId = Services.Secret;
        Ui.OpenDeleteAccountPanel();
        Wait(0.5f);
        var dialog = Ui.DeleteAccountPanel;
        Click(dialog.Toggle);
        Services.LosesAnswers = true;
        Click(dialog.YesButton);
        Wait(0.5f);
        if (hasDriven) SceneLoader.Load(isBack ? GarageScene.Name : GameManager.RaceSceneName);
        Wait(0.5f);
        Services.LosesAnswers = false;
        Wait(5);
        OnlineServicePF.LoginWithCustomId(Services.Secret);
        Wait(0.5f);
        if (hasDriven && !isBack) SceneLoader.Load(GarageScene.Name);
        Wait(1);
        dialog = Ui.DeleteAccountPanel;
        Assert.Equal((Localization.Localize("ID_DeleteSuccessful"), true), (dialog.InfoText.Text, dialog.QuitButton.Shown));
        Assert.Equal((true, false), (OnlineServicePF.PlayerAccountJustDeleted, OnlineServicePF.LoginFailedAccountDeleted));
    }

    private void OpenGarageWithTwoCars()
    {
        OpenGarage();
        Earn();
        OpenDealer();
        ChooseCar("G6");
        Buy();
        SeeNewCar();
    }

    /// <summary>Starts the game on another device, which has its own account.</summary>
    private void OpenGarageElsewhere()
    {
        Services.Secret = "a secret of another device";
        Services.StartGame("elsewhere");
        OpenGarage();
    }

    /// <summary>Signs in, beginning in the garage.</summary>
    private void SignIn(ConnectAccountPanel.AccountType kind, string password)
    {
        Click(Ui.UserPanel);
        Wait(1);
        Click(Profile.ConnectFacebookButton);
        Ui.ConnectAccountPanel.SetAccountType(kind);
        Ui.ConnectAccountPanel.Refresh();
        Wait(0.5f);
        Click(kind == ConnectAccountPanel.AccountType.Apple ? Ui.ConnectAccountPanel.AppleButton : Ui.ConnectAccountPanel.FacebookButton);
        Wait(0.5f);
        Type("mara");
        Press(Key.Tab);
        Type(password);
        Press(Key.Enter);
        Wait(1);
    }

    private void Rename(string name)
    {
        Hold(Key.LeftControl, true);
        Press(Key.A);
        Hold(Key.LeftControl, false);
        Type(name);
    }
}
