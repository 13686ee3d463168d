/*
 * Walks through the garage's screens, windows and messages and checks what is in front, where the
 * keys are and what the player reads. A test usually logs in, calls Open to load the garage, and
 * then mixes presses and clicks with direct calls to Ui. Waits are part of the story: long ones
 * let greetings and transitions end, while short or missing ones play a player in haste. Some
 * tests change the services underneath, by making them unreachable, slowing a download or acting
 * in the middle of a request.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Web;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Garage;
using Duneshift.Game.Progression;
using Duneshift.Game.Race;
using Duneshift.Game.StartUp;
using Duneshift.Game.Store;

namespace Duneshift.Game.Tests.Garage;

/// <summary>The garage's menus with real services, played with keys and pointer.</summary>
public sealed class GarageScreenTests : GarageStory
{
    [Theory]
    [InlineData(GarageScreen.Main)]
    [InlineData(GarageScreen.ModeSelection)]
    [InlineData(GarageScreen.Leaderboard)]
    public void Another_language_is_spoken_at_once_and_keys_stay_in_the_settings(GarageScreen screen)
    {
        Services.LogIn();
        Open();
        // Taken before the change, to know later which texts belonged to the former language.
        var english = Localization.Instance.CurrentDictionary;
        if (screen == GarageScreen.Main) Ui.CustomizationPanel.OnPaintTabPressed();
        else Ui.ChangeScreen(screen, ScreenTransition.Push);
        // Wait until the greeting has disappeared.
        Wait(6);
        Press(Key.Down);
        Click(Ui.TopPanel.SettingsButton);
        Wait(0.5f);
        // The last button beside the name of the language switches to the next one. Its own window
        // is translated by that press, and still the keys must stay on it.
        var next = Ui.SettingsPanel.LanguageText.Parent!.Children.OfType<IconButton>().Last();
        Focus.Set(next);
        Press(Key.Enter);
        Assert.Equal(next, Focus.Current);
        Press(Key.Escape);
        Wait(1);
        var present = Localization.Instance.CurrentDictionary.Values.ToHashSet(StringComparer.OrdinalIgnoreCase);
        // Leaves out words of one or two letters and those that the new language has too, since
        // seeing them proves nothing.
        var former = english.Values.Where(text => text.Length > 2 && !present.Contains(text)).ToHashSet(StringComparer.OrdinalIgnoreCase);
        // Had the language stayed the same, this set would be empty and the search below would
        // succeed without having looked for anything.
        Assert.NotEmpty(former);
        var seen = Ui.Object.GetAllBelow<Label>().Where(label => label.Object.ActiveInTree).Select(label => label.Text);
        Assert.Equal([], seen.Where(former.Contains));
    }

    [Fact]
    public void Keys_return_to_the_button_that_opened_something()
    {
        Services.LogIn();
        Open();
        Wait(6);
        var gifts = Ui.MainFloating.Object.GetAllBelow<GiftsButton>().Single().Object.GetAllBelow<IconButton>().Single();
        // Besides the way back, each round checks that Enter really moved the keys elsewhere, or a
        // button that does nothing would pass.
        foreach (var button in (Pressable[])
            [
                Ui.UserPanel, Ui.UserPanel.LeaderboardButton, Ui.UserPanel.SocialButton, Ui.TopPanel.SettingsButton, Ui.TopPanel.MoreGold, gifts,
                Ui.MissionPanel.CloseHandle,
            ])
        {
            Press(Key.Up);
            Focus.Set(button);
            Press(Key.Enter);
            Wait(1);
            Assert.NotEqual(button, Focus.Current);
            Press(Key.Escape);
            Wait(1);
            Assert.Equal(button, Focus.Current);
        }

        // The driver's gear opens from the profile, and leads back there first.
        Focus.Set(Ui.UserPanel);
        Press(Key.Enter);
        Wait(1);
        Ui.OpenGear();
        Wait(1);
        // Two steps back, from the gear to the profile and from there to the first screen.
        for (var i = 0; i < 2; i++)
        {
            Press(Key.Escape);
            Wait(1);
        }

        Assert.Equal(Ui.UserPanel, Focus.Current);

        // The list of friends opens again behind the profile, which keeps the keys.
        Ui.ChangeScreen(GarageScreen.Social, ScreenTransition.Push);
        Wait(1);
        Ui.OpenProfile();
        Wait(1);
        Ui.OpenGear();
        Wait(1);
        Press(Key.Escape);
        Wait(1);
        // The first Escape ends at the button in the profile that leads to the gear, though the
        // list of friends has opened again behind it. The second one reaches that list.
        Assert.Equal(Ui.ProfileMainPanel.ProfilePanel.CustomizationButton, Focus.Current);
        Press(Key.Escape);
        Wait(1);
        Assert.Equal(Ui.SocialPanel.AddFriendButton, Focus.Current);
    }

    [Fact]
    public void A_speed_unit_that_was_pressed_stays_whatever_country_turns_out_to_be_the_players()
    {
        Services.LogIn();
        // Britain makes miles the choice from the start, so the click below changes nothing that
        // can be seen. It must still count as the player's decision, which the later change to
        // Germany may not override.
        CountryManager.PlayerCode = "GB";
        Open();
        Wait(6);
        Click(Ui.TopPanel.SettingsButton);
        Wait(0.5f);
        // A click in the middle chooses miles, which are already selected.
        Click(Ui.SettingsPanel.GeneralSettings.Object.GetAllBelow<Choice>().Single());
        CountryManager.PlayerCode = "DE";
        Assert.Equal(SpeedUnit.Mph, Registry.SpeedUnit);
    }

    /// <summary>
    /// The same height in three widths, from 4:3 over 16:9 to a very wide 7:3, since a click needs
    /// its button within reach.
    /// </summary>
    [Theory]
    [InlineData(960, 720)]
    [InlineData(1280, 720)]
    [InlineData(1680, 720)]
    public void Every_screen_opens_by_pointer_and_closes_by_Escape(int width, int height)
    {
        (Screen.Width, Screen.Height) = (width, height);
        Services.LogIn();
        Open();
        Click(Ui.BottomPanel.NextButton);
        Assert.Equal(GarageScreen.ModeSelection, Ui.GarageScreen);
        Wait(0.5f);
        Assert.True(Ui.GameModePanel.Shown);
        // At 0 the button has slid in completely. On the first screen it rests at -228.
        Assert.Equal(0, Ui.BackButton.X);
        foreach (var (kind, screen, panel) in new (RaceKind, GarageScreen, Element)[]
        {
            (RaceKind.Endless, GarageScreen.MapSelection, Ui.MapSelectPanel),
            (RaceKind.Challenge, GarageScreen.ChallengeMode, Ui.ChallengeModePanel),
        })
        {
            // The chosen kind of race decides which screen the same button leads to.
            RaceContext.Choose(kind);
            Click(Ui.BottomPanel.NextButton);
            Assert.Equal(screen, Ui.GarageScreen);
            Wait(0.5f);
            Assert.True(panel.Shown);
            Assert.False(Ui.GameModePanel.Shown);
            Press(Key.Escape);
            Wait(0.5f);
            Assert.Equal((GarageScreen.ModeSelection, false), (Ui.GarageScreen, panel.Shown));
        }

        // In haste, twice: the second press must not ask whether to quit.
        Press(Key.Escape);
        Press(Key.Escape);
        // The first press has already led to the first screen, where Escape would open the
        // question about quitting.
        Assert.Equal((GarageScreen.Main, false), (Ui.GarageScreen, Ui.ApprovePanel.IsOpen));
        Wait(0.5f);
        Click(Ui.BottomPanel.ShopButton);
        Wait(0.5f);
        Assert.True(Ui.ShopMainPanel.Shown);
        Click(Ui.TopPanel.SettingsButton);
        Wait(0.5f);
        Click(Ui.SettingsPanel.PrivacyButton);
        Assert.True(Popup.IsAnyOpen);
        Press(Key.Escape);
        // Escape closes one layer at a time: first the privacy window, then the settings, and the
        // shop below them stays.
        Assert.Equal((true, false), (Ui.SettingsPanel.IsOpen, Popup.IsAnyOpen));
        Press(Key.Escape);
        Assert.Equal((GarageScreen.Shop, false), (Ui.GarageScreen, Ui.SettingsPanel.IsOpen));
        Click(Ui.BackButton);
        Wait(0.5f);
        Assert.Equal((GarageScreen.Main, false), (Ui.GarageScreen, Ui.ShopMainPanel.Shown));

        Press(Key.Escape);
        // This time Escape was pressed in peace on the first screen, so the question is open, and
        // its text must survive the news.
        var question = Ui.ApprovePanel.InfoText.Text;
        // News from outside waits for the answer.
        Ui.ShowMessage("", "News");
        Assert.Equal((true, question), (Ui.ApprovePanel.IsOpen, Ui.ApprovePanel.InfoText.Text));
        Press(Key.Escape);
        Assert.False(Ui.ApprovePanel.IsOpen);
        // Escape answers no. The news then takes over the same panel once the question is gone.
        Assert.False(GameHost.Quitting);
        Wait(1);
        Assert.Equal((true, "News"), (Ui.ApprovePanel.IsOpen, Ui.ApprovePanel.InfoText.Text));
        Assert.Equal(0, Errors);
    }

    [Fact]
    public void The_flag_stays_as_the_player_left_it_though_the_services_answer_late()
    {
        Services.LogIn();
        Open();
        Click(Ui.TopPanel.SettingsButton);
        Wait(0.5f);
        var flag = Ui.SettingsPanel.ShowFlagButton;
        var before = flag.IsOn;
        // Runs in the middle of the first request and presses the flag a second time. It removes
        // itself before that, or the request of the second press would call it again without end.
        Services.Meanwhile = request =>
        {
            if (request != "updateShowFlag") return;
            Services.Meanwhile = null;
            flag.Click();
        };
        flag.Click();
        Wait(0.5f);
        // Two presses cancel each other out. If the late answer to the first one won, the flag
        // would be the opposite of before.
        Assert.Equal((before, before), (flag.IsOn, SettingsManager.Instance.ShowFlag));
    }

    [Fact]
    public void From_the_first_screen_Enter_leads_on_whatever_was_closed_last()
    {
        Services.LogIn();
        Open();
        foreach (var open in (Action[])[Ui.OpenProfile, Ui.OpenNicknamePanel, Ui.OnRewardedPressed, () => Ui.ReviewPanel.UpdatePanel(true)])
        {
            open();
            Wait(0.5f);
            // Another window in front, which closes first.
            Ui.NoAdsPopup.UpdatePanel(true);
            Wait(0.5f);
            while (Popup.IsAnyOpen) Press(Key.Escape);
            while (!Ui.IsRoomInFront) Press(Key.Escape);
            // The loops above press Escape as often as this way needs, and stop when the room is
            // in front. The keys must then be back where Enter leads to the modes.
            Press(Key.Enter);
            Assert.Equal(GarageScreen.ModeSelection, Ui.GarageScreen);
            Press(Key.Escape);
            Wait(0.5f);
        }
    }

    [Theory]
    [InlineData(GarageScreen.Social)]
    [InlineData(GarageScreen.Leaderboard)]
    public void Enter_closes_a_notice_though_the_screen_below_it_opens_later(GarageScreen screen)
    {
        Open();
        Press(Key.Up);
        Ui.ChangeScreen(screen, ScreenTransition.Push);
        // Comes at once after the change of screen, so the notice is there before the screen has
        // finished opening and could take the keys for itself.
        Ui.ShowMessage("Race", "Your friend has no time.");
        Wait(2);
        Assert.Equal(Ui.ApprovePanel.YesButton, Focus.Current);
        Press(Key.Enter);
        Assert.False(Ui.ApprovePanel.IsOpen);
    }

    [Fact]
    public void Music_is_as_loud_as_before_whichever_way_leads_out_of_the_drivers_gear()
    {
        Services.LogIn();
        Open();
        Ui.OpenProfile();
        Ui.OpenGear();
        // Jumps from the gear straight to the friends, past the profile. The volume is read
        // without a wait, so it has to be back at once.
        Ui.OpenSocialScreen(0);
        Assert.Equal(1, Ui.Music.Volume);
    }

    [Fact]
    public void Boards_gifts_and_doors_speak_a_language_as_soon_as_it_is_chosen()
    {
        Services.LogIn();
        Open();
        Ui.ChangeScreen(GarageScreen.GiftCash, ScreenTransition.Modal);
        Ui.GiftPanel.GiftTabPanel.OnTabClick((int)GiftTabType.Daily);
        // Set directly while the gifts are open, and read without a pause: labels that already
        // exist must change, not just those built later.
        Localization.Instance.CurrentLanguage = "French";
        Assert.Contains(Ui.GiftPanel.DailyPanel.Children.OfType<Label>(), label => label.Text == Localization.Localize("ID_WelcomeGifts", GuiLocalize.CaseType.AllUpper));
        Ui.ChangeScreen(GarageScreen.Leaderboard, ScreenTransition.Push);
        Wait(0.5f);
        Localization.Instance.CurrentLanguage = "German";
        // The expected text is looked up after the change and is therefore German, as is the one
        // for the door further down.
        Assert.Equal(Localization.Localize("ID_AllTime", GuiLocalize.CaseType.AllUpper), Ui.LeaderboardPanel.LeaderboardTabs[1].TabText.Text);

        Press(Key.Escape);
        GarageManager.Instance!.CurrentCar!.OpenDoors();
        Wait(1);
        var label = Assert.Single(Ui.EnterUI.Children.OfType<Label>());
        Assert.Equal((true, Localization.Localize("ID_Enter", GuiLocalize.CaseType.AllUpper)), (Ui.EnterUI.Shown, label.Text));
    }

    [Fact]
    public void A_release_that_is_too_old_for_others_still_races_alone()
    {
        Services.LogIn();
        Open();
        // With the highest number there is, whatever release is running counts as too old.
        OnlineServicePF.MultiplayerRequiredVersion = int.MaxValue;
        Ui.OnNextPressed();
        Wait(0.5f);
        Ui.GameModePanel.OnModePressed((int)GameMode.MultiRandom);
        Ui.OnNextPressed();
        // The way to a race against others is barred with a message and the modes stay open, while
        // the same button lets a single race through.
        Assert.Equal((GarageScreen.ModeSelection, Localization.Localize("ID_YouMustUpdate")), (Ui.GarageScreen, Ui.ApprovePanel.InfoText.Text));

        Press(Key.Escape);
        Ui.GameModePanel.OnModePressed((int)GameMode.Single);
        Ui.OnNextPressed();
        Assert.Equal(GarageScreen.MapSelection, Ui.GarageScreen);
    }

    [Fact]
    public void However_fast_screens_follow_each_other_only_the_last_one_stays()
    {
        Services.LogIn();
        Open();
        Element[] panels = [Ui.GameModePanel, Ui.MapSelectPanel, Ui.ChallengeModePanel, Ui.ShopMainPanel];
        // The round's number sets the pauses in frames, so the presses fall into different moments
        // of the transitions. Round 9 waits 9, 2, 4, 0 and 9 frames.
        for (var frames = 1; frames < 24; frames++)
        {
            RaceContext.Choose(frames % 2 == 0 ? RaceKind.Endless : RaceKind.Challenge);
            Ui.OnNextPressed();
            Services.Host.Step(frames);
            Ui.OnNextPressed();
            Services.Host.Step(frames % 7);
            Ui.OnBackPressed();
            Services.Host.Step(frames % 5);
            Ui.OnBackPressed();
            Services.Host.Step(frames % 3);
            Ui.OnCarsPressed();
            Services.Host.Step(frames);
            if (frames % 3 == 0) Ui.OnNextPressed();
            // Even rounds end in the shop and odd ones go back to the first screen. In every third
            // round one more press of the race button comes in between, which may not change the
            // outcome.
            var last = frames % 2 == 0 ? Ui.ShopMainPanel : null;
            if (last == null) Ui.OnBackPressed();
            // Long enough for the transitions to end, so that what is checked is where things come
            // to rest.
            Wait(0.6f);
            Assert.All(panels, panel => Assert.Equal(panel == last, panel.Shown));
            Assert.Equal(last == null ? -228 : 0, Ui.BackButton.X);
            Assert.Equal(last == null, Ui.BottomPanel.ShopButton.Shown);
            // Each round starts from the first screen, so the shop has to be left again.
            if (last != null) Ui.OnBackPressed();
        }
    }

    [Fact]
    public void The_button_for_the_race_continues_the_download_of_its_road_that_was_stopped()
    {
        // One byte a second keeps the road from arriving during the test, so the button can't
        // become usable because the download is done.
        PackStore.BytesPerSecond = 1;
        Services.LogIn();
        OnlineServicePF.MyXp = 1_000_000;
        Open();
        RaceContext.Choose(RaceKind.Endless);
        Ui.ChangeScreen(GarageScreen.MapSelection, ScreenTransition.Push);
        Wait(1);
        var road = MapRepository.Instance.MapList.Find(map => !map.Ready)!;
        Ui.MapSelectPanel.SetMapItem(road.Name);
        Wait(0.1f);
        // Choosing a road that isn't there starts its download, and the button is blocked
        // meanwhile.
        Assert.False(Ui.BottomPanel.NextButton.Usable);
        MapRepository.Instance.Cancel(road.Name);
        WaitUntil(() => Ui.BottomPanel.NextButton.Usable);
        Click(Ui.BottomPanel.NextButton);
        Wait(0.1f);
        // Usable after the stop means that the button may ask again: the click brings back the
        // progress and blocks it once more.
        Assert.Equal((true, false), (road.Progress != null, Ui.BottomPanel.NextButton.Usable));
    }

    [Fact]
    public void The_room_does_not_flash_up_between_screens_that_cover_it()
    {
        Services.LogIn();
        Open();
        Ui.ChangeScreen(GarageScreen.ModeSelection, ScreenTransition.Push);
        Wait(1);
        Ui.ChangeScreen(GarageScreen.MapSelection, ScreenTransition.Push);
        Follow(() => Ui.MapSelectPanel.Shown);
        Press(Key.Escape);
        Follow(() => Ui.GameModePanel.Shown);
        Wait(0.5f);
        Assert.Equal((false, 1), (Ui.RoomCover.Shown, Ui.GameModePanel.Alpha));

        // Looks at the room's cover frame by frame until the panel is there, for 60 frames at
        // most. A single frame without the cover is the flash that a check after a wait would
        // miss.
        void Follow(Func<bool> isThere)
        {
            for (var frame = 0; frame < 60 && !isThere(); frame++)
            {
                Assert.True(Ui.RoomCover.Shown);
                Services.Host.Step();
            }

            // The loop also ends when its frames have run out, so the arrival needs a check of its
            // own.
            Assert.True(isThere());
        }
    }

    [Fact]
    public void Who_knows_the_way_is_on_the_road_after_three_presses_in_a_second()
    {
        Services.LogIn();
        Open();
        Wait(6);
        // Kind and mode are chosen beforehand, so that Enter has just to confirm them on the way.
        RaceContext.Choose(RaceKind.Endless);
        Registry.LastSelectedMode = (int)GameMode.Single;
        for (var i = 0; i < 3; i++)
        {
            // Checked before each press, so the race may not start after fewer than three. A guard
            // against hasty presses that held for longer than 0.27 seconds on these screens would
            // swallow one and break this.
            Assert.NotEqual(GarageScreen.Loading, Ui.GarageScreen);
            Press(Key.Enter);
            Wait(0.27f);
        }

        Assert.Equal(GarageScreen.Loading, Ui.GarageScreen);
    }

    [Fact]
    public void Whoever_presses_twice_in_haste_opens_the_shop_once()
    {
        Services.LogIn();
        Open();
        var opened = 0;
        // Counts announcements of the shop. Looking at the screen afterwards couldn't tell one
        // opening from two.
        Ui.Screens.OnGarageScreenChanged += screen => opened += screen == GarageScreen.Shop ? 1 : 0;
        // Nothing leaves the shop between the rounds, so the buttons for gold and diamonds have to
        // announce it once even though it is already open.
        foreach (var way in (Pressable[])[Ui.BottomPanel.ShopButton, Ui.TopPanel.MoreGold, Ui.TopPanel.MoreDiamonds])
        {
            opened = 0;
            Click(way);
            Click(way);
            Assert.Equal(1, opened);
            Wait(1);
        }
    }

    [Fact]
    public void Whoever_opens_something_with_two_presses_changes_nothing_there()
    {
        Services.LogIn();
        Open();
        Wait(6);
        var gifts = Ui.MainFloating.Object.GetAllBelow<GiftsButton>().Single().Object.GetAllBelow<IconButton>().Single();
        Press(Key.Up);
        // The settings come last because they stay open after the loop, where the final press
        // needs them.
        foreach (var way in (Pressable[])[Ui.UserPanel, Ui.UserPanel.SocialButton, gifts, Ui.BottomPanel.ShopButton, Ui.TopPanel.SettingsButton])
        {
            Focus.Set(way);
            Press(Key.PadSouth);
            Wait(0.25f);
            var opened = (Ui.GarageScreen, Ui.Screens.Top);
            Press(Key.PadSouth);
            Wait(0.5f);
            // The second press lands in what has just opened. It may not lead further, open a
            // popup or start a video.
            Assert.Equal((opened, false, false), ((Ui.GarageScreen, Ui.Screens.Top), Popup.IsAnyOpen, AdManager.Instance.IsShowing));
            if (Ui.SettingsPanel.IsOpen) continue;
            Press(Key.Escape);
            Wait(1);
        }

        Assert.True(SettingsManager.Instance.SoundOn);
        Press(Key.PadSouth);
        // After a pause the same key works: it switches the sound off, which also shows that the
        // keys were on that switch when the hasty press was ignored.
        Assert.False(SettingsManager.Instance.SoundOn);
    }

    [Fact]
    public void Who_comes_back_without_a_name_is_not_greeted_like_a_newcomer()
    {
        // Logged in twice with a new start in between, which makes this a returning player who
        // hasn't given a name.
        Services.LogIn();
        Services.StartGame();
        Services.LogIn();
        Open();
        // Beneath a message the greeting would be over before it was read.
        Ui.ShowMessage("A message", "that opens at this moment");
        Wait(6);
        Press(Key.Escape);
        Wait(1);
        Assert.True(Ui.InfoPanel.Shown);
        // The word for a driver stands in for the missing name. The greeting has waited for more
        // than six seconds and appears after the message is closed.
        Assert.Contains(Localization.Localize("ID_Driver"), Ui.InfoPanel.InfoText.Text);
    }

    [Theory]
    [InlineData("https://home:5080/", "Good to see you, <color=#14E465>Alex</color>!")]
    [InlineData(null, "Welcome to Duneshift!")]
    public void Only_who_comes_to_a_server_reads_of_a_login_gives_a_name_and_hears_of_the_garage_at_home(string? server, string greeting)
    {
        Registry.Save();
        Services.StartGame();
        // Has to be set before the login, which is where the game meets the server.
        Network.Server = server == null ? null : new Uri(server);
        Services.LogIn();
        Open();
        Assert.Equal(server != null, Ui.InfoPanel.Shown);
        Wait(3);
        Assert.Equal(server != null, Ui.NicknamePanel.Shown);
        if (server != null)
        {
            // The notice of the login is gone before the question for the name opens, so they
            // don't cover each other.
            Assert.False(Ui.InfoPanel.Shown);
            var hint = Localization.Localize("ID_WelcomeServer");
            Assert.Contains(Ui.NicknamePanel.Object.GetAllBelow<Label>(), label => label.Shown && label.Text == hint);
            Input.Send(new InputEvent(InputKind.Text, Text: "Alex"));
            Press(Key.Enter);
            Wait(1);
            Assert.Equal("Alex", OnlineServicePF.DisplayName);
        }

        // On a server the greeting contains the name typed a second ago. Without one, the general
        // welcome has come in the three seconds above.
        Assert.Equal((greeting, true), (Ui.InfoPanel.InfoText.Text, Ui.InfoPanel.Shown));
    }

    /// <summary>
    /// Three ways: a duel left while it is loading, a race driven after the login, and a race
    /// during which the login first succeeds.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    [InlineData(true, true)]
    public void Whoever_goes_straight_to_a_race_is_greeted_after_it(bool isRaced, bool isLoginLate = false)
    {
        Registry.Save();
        Services.StartGame();
        Network.Server = new Uri("https://home:5080/");
        Services.Reachable = !isLoginLate;
        if (!isLoginLate) LogIn();
        Registry.TutorialShown = true;
        RaceScene.Register();
        Open();
        RaceContext.Choose(isRaced ? RaceKind.Endless : RaceKind.LinkDuel);
        Ui.LoadingPanel.LoadingFriendsRace = true;
        Ui.ChangeScreen(GarageScreen.Loading, ScreenTransition.Push);
        if (isRaced)
        {
            WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running });
            Services.Reachable = true;
            if (isLoginLate) LogIn();
            Wait(1);
            Open();
        }
        else
        {
            Wait(3);
            // The loading screen is still in front after three seconds, and the greeting may not
            // be spent beneath it.
            Assert.False(Ui.InfoPanel.Shown);
            Press(Key.Escape);
        }

        WaitUntil(() => Ui.InfoPanel.Shown);
        // The name proves that it is the greeting and not some other message.
        Assert.Contains("Alex", Ui.InfoPanel.InfoText.Text, StringComparison.Ordinal);

        // Gives the name right after the login, so that the player is greeted by it and not asked
        // for one.
        void LogIn()
        {
            Services.LogIn();
            OnlineServicePF.UpdateDisplayName("Alex");
        }
    }

    [Fact]
    public void Services_that_are_away_at_the_start_are_caught_up_with()
    {
        Services.Reachable = false;
        // The game starts by itself here, since the services are already away and its own login
        // has to fail and be repeated.
        GeneralManager.Initialize();
        Open();
        Wait(5);
        Assert.Equal(Localization.Localize("ID_YouAreOfflineCheckInternet"), Ui.InfoPanel.InfoText.Text);
        Assert.True(Ui.InfoPanel.Shown);
        Click(Ui.BottomPanel.NextButton);
        Assert.Equal(GarageScreen.ModeSelection, Ui.GarageScreen);

        Services.Reachable = true;
        // No call from here triggers this: the game has to notice the connection and fetch the
        // welcome data by itself.
        Assert.True(Services.Host.StepUntil(() => OnlineServicePF.IsWelcomeDataReceived, 600));
        Wait(3);
        Assert.Equal(OnlineServicePF.Coins, Ui.TopPanel.UserGold.Value);
        // The greeting that was due at the start follows now, in the place of the message about
        // being offline.
        Assert.Equal(Localization.Localize("ID_WelcomeDuneshift"), Ui.InfoPanel.InfoText.Text);
        Wait(3);
        Assert.False(Ui.InfoPanel.Shown);
        Assert.Equal(0, Errors);
    }

    /// <summary>
    /// Registers the garage first, because it is loaded by its name. The half second lets it appear
    /// but isn't enough for a greeting to pass, so tests that mind one wait longer. The login is
    /// left to the caller, as some tests need to be without it.
    /// </summary>
    private void Open()
    {
        GarageScene.Register();
        SceneLoader.Load(GarageScene.Name);
        Wait(0.5f);
    }
}
