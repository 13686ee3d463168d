using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Progression;
using Duneshift.Game.Store;
using Duneshift.Game.Tests.Backend;
using Duneshift.Game.Tests.Garage;

namespace Duneshift.Game.Tests.Progression;

/// <summary>Daily gifts in the real garage with real services, independent of the computer's clock.</summary>
public sealed class GiftStoryTests : GarageStory
{
    private const int Years = 365;

    public GiftStoryTests() => Services.HasGiftToday = true;

    private static GiftPanel Gifts => Ui.GiftPanel;

    private static (int Coins, int Diamonds) Balances => (Ui.TopPanel.UserGold.Value, Ui.TopPanel.UserDiamond.Value);

    [Fact]
    public void Seven_welcome_gifts_and_thirty_daily_ones_open_by_themselves_and_are_paid_once()
    {
        for (var day = 0; day < 37; day++)
        {
            ComeHome(hasGift: true);
            Assert.Equal(day < 7 ? day : (day - 7) % 28 % 7, Gifts.DailyPanel.DailyItems.Count(item => item.IsTaken));
            Take(byPointer: day % 2 == 0);
            Services.Time.Pass(TimeSpan.FromHours(24.1));
        }

        Assert.Equal((5500 + 74_500 + 26_000, 60 + 145 + 120), Balances);
        Assert.Contains("Longshadow", Inventory.Instance.OwnedCars);
        Assert.Equal(0, Errors);
    }

    [Fact]
    public void A_missed_day_costs_no_welcome_gift_but_the_place_in_the_week()
    {
        // The computer's clock is years ahead now, and not behind.
        Services.Time.Pass(TimeSpan.FromDays(-10 * Years));
        for (var day = 0; day < 7; day++) Take(daysUntilNext: 2.5, taken: day);
        for (var day = 0; day < 3; day++) Take(daysUntilNext: day < 2 ? 1.1 : 2.1, taken: day);
        Take(daysUntilNext: 0.9, taken: 0);
        ComeHome(hasGift: false);
        Assert.Equal(0, Errors);

        void Take(double daysUntilNext, int taken)
        {
            ComeHome(hasGift: true);
            Assert.Equal(taken, Gifts.DailyPanel.DailyItems.Count(item => item.IsTaken));
            this.Take(byPointer: false);
            Services.Time.Pass(TimeSpan.FromDays(daysUntilNext));
        }
    }

    [Fact]
    public void Who_never_leaves_the_garage_gets_the_next_days_gift_too()
    {
        ComeHome(hasGift: true);
        Take(byPointer: false);
        Wait(4);
        Services.Time.Pass(TimeSpan.FromHours(24.1));
        OnlineServicePF.GetTime();
        Wait(4);
        Assert.True(Gifts.Shown);
    }

    [Fact]
    public void A_gift_is_not_shown_over_the_next_screen()
    {
        ComeHome(hasGift: true);
        Press(Key.Enter);
        Wait(0.5f);
        Assert.True(Ui.GiftReveal.Shown);
        Ui.ChangeScreen(GarageScreen.ModeSelection, ScreenTransition.Push);
        Wait(0.5f);
        Assert.False(Ui.GiftReveal.Shown);
    }

    [Fact]
    public void A_gift_that_becomes_due_while_its_page_is_open_is_what_the_next_key_press_takes()
    {
        ComeHome(hasGift: true);
        Take(byPointer: false);
        Wait(4);
        Ui.OnRewardedPressed();
        Gifts.GiftTabPanel.OnTabClick((int)GiftTabType.Daily);
        Services.Time.Pass(TimeSpan.FromHours(24.1));
        OnlineServicePF.GetTime();
        Wait(1);
        Press(Key.Enter);
        Wait(3);
        Assert.Equal((1500, 35), Balances);
    }

    [Fact]
    public void The_garage_is_seen_before_its_gift_opens_however_long_the_title_covered_it()
    {
        Services.LogIn();
        Registry.TutorialShown = true;
        GarageScene.Register();
        var load = SceneLoader.LoadAsync(GarageScene.Name);
        load.MayActivate = false;
        Wait(5);
        load.MayActivate = true;
        WaitUntil(() => GarageManager.Instance is { CurrentCar: not null });
        Wait(1.5f);
        Assert.False(Gifts.Shown);
        Wait(1);
        Assert.True(Gifts.Shown);
    }

    [Fact]
    public void A_gift_that_cannot_be_had_keeps_nobody_in_its_window()
    {
        ComeHome(hasGift: true);
        Services.Reachable = false;
        Click(Gifts.DailyPanel.CollectButton);
        Wait(3);
        Click(Gifts.MainPanel.Object.GetAllBelow<IconButton>().First(button => button is { Icon: var icon, Shown: true } && icon == Icons.Close));
        Assert.False(Gifts.Shown);
    }

    [Fact]
    public void A_gift_that_another_device_has_taken_keeps_nobody_in_its_window()
    {
        ComeHome(hasGift: true);
        new OtherPlayer(Services, secret: Services.Secret).Ask("claimLandingDailyReward");
        Services.LogIn();
        Wait(1);
        Click(Gifts.MainPanel.Object.GetAllBelow<IconButton>().First(button => button is { Icon: var icon, Shown: true } && icon == Icons.Close));
        Assert.False(Gifts.Shown);
    }

    [Fact]
    public void A_step_back_closes_the_settings_before_the_details_of_a_gift_behind_them()
    {
        ComeHome(hasGift: true);
        Gifts.DailyPanel.DailyItems[^1].OnInfoPressed();
        Wait(0.5f);
        Click(Ui.TopPanel.SettingsButton);
        Wait(0.5f);
        Assert.True(Ui.SettingsPanel.IsOpen);
        Press(Key.Escape);
        Assert.Equal((false, true), (Ui.SettingsPanel.IsOpen, Gifts.InfoPopup.Shown));
        Press(Key.Escape);
        Assert.Equal((false, true), (Gifts.InfoPopup.Shown, Gifts.Shown));
    }

    [Fact]
    public void Videos_bring_coins_and_diamonds_and_a_skipped_one_nothing()
    {
        Services.HasGiftToday = false;
        ComeHome(hasGift: false);
        Click(Ui.MainFloating.Object.GetAllBelow<GiftsButton>().First().Button);
        Wait(1);
        Click(Gifts.FreeCashPanel.ClaimButton);
        SkipVideo();
        Wait(1);
        Assert.Equal((500, 20), Balances);
        Watch(Gifts.FreeCashPanel.ClaimButton);
        Assert.Equal((900, 20), Balances);

        Click(Gifts.GiftTabPanel.GiftTabs[(int)GiftTabType.Daily]);
        Wait(0.5f);
        var diamonds = Gifts.DailyPanel.Object.GetAllBelow<FreeRewardItem>().First();
        Assert.Equal(diamonds.Button, Focus.Suggested);
        BackendClient.SecondsOnTheWay = 1;
        Click(diamonds.Button);
        WaitUntil(() => OnlineServicePF.Diamonds == 23);
        // An impatient press, just when the button for a video has come to this place.
        Click(diamonds.Button);
        Assert.False(AdManager.Instance.IsShowing);
        Wait(3);
        Assert.Equal((900, 23), Balances);
        BackendClient.SecondsOnTheWay = 3;
        Click(diamonds.Button);
        WaitUntil(() => !AdManager.Instance.IsShowing);
        Wait(1);
        // The reward is on its way, and another video would bring none. Nor does it if the page was closed meanwhile.
        Click(diamonds.Button);
        Assert.False(AdManager.Instance.IsShowing);
        Press(Key.Escape);
        Ui.OnRewardedPressed();
        Gifts.GiftTabPanel.OnTabClick((int)GiftTabType.Daily);
        Wait(0.5f);
        Click(diamonds.Button);
        Assert.False(AdManager.Instance.IsShowing);
        Wait(3);
        Assert.Equal((900, 28), Balances);
        Assert.False(diamonds.Button.Shown);
        // The next coins aren't ready yet, so Enter must do something else.
        Click(Gifts.GiftTabPanel.GiftTabs[(int)GiftTabType.FreeCash]);
        Assert.NotEqual(Gifts.FreeCashPanel.ClaimButton, Focus.Suggested);
        Press(Key.Escape);
        Assert.False(Gifts.Shown);
        Assert.Equal(0, Errors);

        void Watch(Element button)
        {
            Click(button);
            WaitUntil(() => !AdManager.Instance.IsShowing);
            Wait(3);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_video_whose_end_cannot_be_reported_brings_its_gift_when_the_connection_is_back(bool isPageClosed)
    {
        Services.HasGiftToday = false;
        ComeHome(hasGift: false);
        Ui.OnRewardedPressed();
        Wait(1);
        Click(Gifts.FreeCashPanel.ClaimButton);
        Wait(2);
        Services.Reachable = false;
        WaitUntil(() => !AdManager.Instance.IsShowing);
        Wait(2);
        Assert.False(Gifts.FreeCashPanel.ClaimButton.Usable);
        if (isPageClosed) Press(Key.Escape);
        Services.Reachable = true;
        Wait(8);
        Assert.Equal((900, 20), Balances);
        Assert.Equal(1, OnlineServicePF.GetGift(GiftType.Cash).NextIndex);
    }

    /// <summary>Logs in again, since the session has expired after some days.</summary>
    private void ComeHome(bool hasGift)
    {
        Services.LogIn();
        ComeHome();
        Assert.Equal(hasGift, Gifts.Shown);
        // A key that was pressed just as they opened isn't meant for them.
        Wait(0.5f);
    }

    /// <summary>Claims the gift and presses twice, like an impatient player.</summary>
    private void Take(bool byPointer)
    {
        var button = Gifts.DailySpecialPopUp.Shown ? Gifts.DailySpecialPopUp.ClaimButton : Gifts.DailyPanel.CollectButton;
        for (var i = 0; i < 2; i++)
        {
            if (byPointer) Click(button);
            else Press(Key.Enter);
        }

        Assert.False(Gifts.Shown);
        Wait(3);
        Assert.Equal((OnlineServicePF.Coins, OnlineServicePF.Diamonds), Balances);
    }
}
