/*
 * Plays through trying on, buying and earning gear for the driver, and checks that the figure in
 * the garage, the saved choice and the hands in the cockpit agree. OpenGear or GoToGear leads to
 * the gear pages, where clicks or keys select a piece and confirm its purchase. Seen reads what
 * the figure wears and Kept what is saved; the two differ while a piece is only tried on. The
 * helpers depend on the page, selection and focus that earlier steps left behind, so their order
 * matters.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Customization;
using Duneshift.Game.Garage;
using Duneshift.Game.Race;
using Duneshift.Game.Store;
using Duneshift.Game.Tests.Backend;
using Duneshift.Game.Tests.Catalogues;

namespace Duneshift.Game.Tests.Garage;

/// <summary>Dressing the driver, played with pointer and keys against real services.</summary>
public sealed class GearStoryTests : DealerStory
{
    private static CharacterCustomizationTabPanel Pages => Ui.MainCharacterCustomizationPanel.TabPanel;

    /// <summary>
    /// Looked up anew at each use. After a change of tab, the same Page.Items[1] is a piece of
    /// another kind.
    /// </summary>
    private static CharacterCustomizationPanel Page => Pages.Current;

    private static EquippedExpressions Kept => Registry.UserPreferences.EquippedExpressions;

    /// <summary>
    /// Without a figure this gives (0, 0, 0), the same as for a driver who wears the first piece of
    /// each kind.
    /// </summary>
    private static (int Helmet, int Gloves, int Suit) Seen => GarageManager.Instance!.CharacterCustomization is { } figure
        ? (figure.Helmet, figure.Glove, figure.Suit)
        : default;

    [Fact]
    public void What_the_driver_was_dressed_in_is_seen_in_the_garage_and_in_the_cockpit_also_after_the_next_start()
    {
        OpenGear();
        // Otherwise the next start asks for a name.
        OnlineServicePF.UpdateDisplayName("Alex");
        var coins = OnlineServicePF.Coins;
        Click(Page.Items[1]);
        // A click only tries the helmet on: the figure shows it, but the saved choice is still 0
        // until it is bought.
        Assert.Equal((1, 0), (Seen.Helmet, Kept.EquippedHelmet));
        BuySelected();
        coins -= 1500;
        Assert.Equal(
            (1, true, coins, coins), (Kept.EquippedHelmet, Page.Items[1].IsWorn, OnlineServicePF.Coins, Ui.MainCharacterCustomizationPanel.UserGold.Value));

        // Goes on to the next page, so the same key presses buy the gloves first and then the
        // suit. Together they cost 3000, after 1500 for the helmet.
        Press(Key.E);
        BuyWithKeys();
        Press(Key.E);
        BuyWithKeys();
        Assert.Equal(coins - 1000 - 2000, OnlineServicePF.Coins);
        // This suit is tried on but not bought, so leaving the page must bring back the one that
        // was paid for.
        Click(Page.Items[2]);
        Press(Key.Escape);
        Wait(1);
        Assert.Equal((GarageScreen.Main, true, (1, 1, 1)), (Ui.GarageScreen, Ui.ProfileMainPanel.Shown, Seen));
        Press(Key.Escape);
        Assert.False(Ui.ProfileMainPanel.Shown);
        CheckCockpit();
        Assert.Equal(0, Errors);

        Services.StartGame();
        OpenGarage();
        Assert.Equal((1, 1, 1), Seen);
        // Signs in with the same secret, as a second device of the same player. Its preferences
        // name no helmet, so the helmet falls back to 0 here while gloves and suit stay.
        var device = new OtherPlayer(Services, secret: Services.Secret);
        device.Ask("updateUserPreferences", new { UserPreferences = new { EquippedExpressions = new { EquippedGlove = 1, EquippedSuit = 1 } } });
        Wait(6);
        Assert.Equal((0, 1, 1), Seen);
        CheckCockpit();
    }

    [Fact]
    public void Gear_whose_answer_got_lost_is_paid_once_and_never_shown_as_owned_before()
    {
        OpenGear();
        var coins = OnlineServicePF.Coins;
        Click(Page.Items[1]);
        // The purchase is made but its answer doesn't arrive. The player is told that the result
        // is unclear, and neither the helmet nor the coins may change on the screen.
        Services.LosesAnswers = true;
        BuySelected();
        Assert.Equal(Localization.Localize("ID_PurchaseUnclear"), Ui.InfoPanel.InfoText.Text);
        Assert.Equal((false, false, 0, coins), (Page.Items[1].IsPurchased, Page.Items[1].IsPending, Kept.EquippedHelmet, OnlineServicePF.Coins));

        Services.LosesAnswers = false;
        Wait(1);
        // Buying again settles the matter. The coins must be down by 1500 and not by 3000.
        BuySelected();
        Assert.Equal((true, 1, coins - 1500), (Page.Items[1].IsWorn, Kept.EquippedHelmet, OnlineServicePF.Coins));
    }

    [Fact]
    public void Whoever_is_faster_than_the_services_loses_nothing()
    {
        OpenGear();
        // Both purchases are sent without waiting for the first. Afterwards the player goes back
        // to the first pieces and leaves without a pause, and these last choices must win.
        OnlineServicePF.BuyCharacterCustomization(1, CustomizationType.Helmet, OnlineServicePF.BuyItemPaymentType.Currency);
        OnlineServicePF.BuyCharacterCustomization(1, CustomizationType.Gloves, OnlineServicePF.BuyItemPaymentType.Currency);
        Wait(1);
        Page.Items[0].Click();
        Pages.Tabs[(int)CustomizationType.Gloves].Click();
        Page.Items[0].Click();
        Ui.OnBackPressed();
        Wait(1);
        Assert.Equal((0, 0), (Kept.EquippedHelmet, Kept.EquippedGlove));
        Assert.Equal((0, 0, 0), Seen);
    }

    [Fact]
    public void What_was_only_tried_on_stays_off_after_the_next_login()
    {
        OpenGear();
        Click(Page.Items[1]);
        Press(Key.Escape);
        Wait(1);
        // Logging in reads the saved choice again, so a helmet that had been saved by mistake
        // would show up here.
        Services.LogIn();
        Wait(1);
        Assert.Equal((0, 0, 0), Seen);
    }

    [Fact]
    public void The_driver_comes_to_the_dealers_to_be_dressed()
    {
        OpenGarage();
        OpenDealer();
        GoToGear();
        Wait(1);
        Assert.True(GarageManager.Instance!.CharacterCustomization!.Object.ActiveInTree);
        Press(Key.Escape);
        Wait(1);
        Assert.Equal((GarageScreen.Shop, false), (Ui.GarageScreen, GarageManager.Instance.CharacterCustomization.Object.ActiveInTree));
    }

    [Fact]
    public void A_skipped_video_brings_no_gear_nearer()
    {
        OpenGear();
        Click(Page.Items[1]);
        Click(Page.RewardedButton);
        SkipVideo();
        Wait(1);
        // The skipped video must leave the count at 0 of 3. The three that follow run to their
        // end, and the last one brings the helmet and puts it on.
        Assert.Equal((GarageScreen.Customization, 0, 3), (Ui.GarageScreen, Page.RewardedButton.Watched, Page.RewardedButton.Needed));
        for (var i = 0; i < 3; i++)
        {
            Click(Page.RewardedButton);
            WaitUntil(() => !AdManager.Instance.IsShowing);
            Wait(1);
        }

        Assert.Equal((true, 1), (Page.Items[1].IsWorn, Kept.EquippedHelmet));
    }

    private void GoToGear()
    {
        Click(Ui.UserPanel);
        WaitUntil(() => Ui.ProfileMainPanel.ProfilePanel.CustomizationButton.Shown);
        Wait(0.5f);
        Press(Key.Enter);
    }

    /// <summary>
    /// Needs a piece that is already selected. The first click only opens the question, and the
    /// second one pays.
    /// </summary>
    private void BuySelected()
    {
        Click(Page.BuyButton);
        Wait(0.5f);
        Click(Ui.ApprovePanel.YesButton);
        Wait(0.5f);
    }

    /// <summary>The second piece of the page.</summary>
    private void BuyWithKeys()
    {
        Wait(0.5f);
        Press(Key.Right);
        Press(Key.Enter);
        Wait(0.3f);
        Press(Key.Enter);
        // Checked before going on, because the next Enter goes to whatever has the focus. It opens
        // the question, and Left then moves to the answer that buys.
        Assert.Equal(Page.BuyButton, Focus.Current);
        Wait(0.5f);
        Press(Key.Enter);
        Wait(0.5f);
        Press(Key.Left);
        Press(Key.Enter);
        Wait(0.5f);
        Assert.True(Page.Items[1].IsWorn);
    }

    /// <summary>
    /// Starts from the main screen of the garage and goes into a race by keys alone. The names are
    /// fixed, so the driver has to wear suit 1 and gloves 1. The sleeves come first in the list of
    /// materials, and the helmet isn't part of it.
    /// </summary>
    private void CheckCockpit()
    {
        for (var i = 0; i < 3; i++)
        {
            Press(Key.Enter);
            Wait(0.8f);
        }

        WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running });
        Assert.Equal(["Suit_1", "Gloves_1"], GameManager.Instance!.UserCar!.Hands!.Renderer!.Materials.Select(material => material.Name));
    }

    private void OpenGear()
    {
        OpenGarage();
        // Coins have to be earned before the pages open, and the pack has to be on the device
        // before the pieces can be counted.
        Earn();
        GoToGear();
        Deliveries.WaitUntil(Services.Host, () => CustomizationRepository.Instance.PackDownloaded);
        Wait(1);
        Assert.Equal((GarageScreen.Customization, 12), (Ui.GarageScreen, Page.Items.Count));
    }
}
