/*
 * Takes the gift panel through its states by overwriting the claim records in OnlineServicePF and
 * opening the panel anew. The first time the panel appears without a call from here; later it is
 * opened as a modal screen. Each prepared state must be set before the panel opens, and the views
 * up to the claim are followed by CloseModal.
 */
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;

namespace Duneshift.Pictures;

/// <summary>
/// The daily gift of a new player and of an experienced one, a gift that was just claimed, and the wait for the next.
/// </summary>
public class DailyGift : GaragePicture
{
    /// <summary>
    /// A day in seconds, the unit of the server's time.
    /// </summary>
    private const int Day = 86_400;

    private static IngarageUI Ui => IngarageUI.Instance!;

    protected override void Look(Player player)
    {
        Registry.TutorialShown = true;
        Ui.InTutorial = false;
        player.WaitUntil(() => !Ui.InfoPanel.Shown);
        (OnlineServicePF.m_UserLandingDailyReward.claimedIndex, OnlineServicePF.m_UserLandingDailyReward.claimedTime) = (2, 0);
        player.WaitUntil(() => Ui.GiftPanel.Shown);
        player.Wait(1);
        player.KeepView();
        Ui.CloseModal(GarageScreen.GiftCash);

        var now = OnlineServicePF.ServerTimeSecondsSinceEpoch;
        // The last claim is 86 400 + 600 = 87 000 seconds old, so more than a day has passed
        // since, and day 0 lies 13 days back.
        var gifts = OnlineServicePF.m_UserDailyRewards;
        (gifts.claimedTime, gifts.claimedIndex) = (now - Day - 600, 10);
        (gifts.specialRewardDayTracker, gifts.day0ClaimedTime) = (10, now - 13 * Day);
        Ui.ChangeScreen(GarageScreen.GiftCash, ScreenTransition.Modal);
        player.Wait(1);
        player.KeepView();
        Ui.CloseModal(GarageScreen.GiftCash);

        (gifts.specialRewardDayTracker, gifts.claimedIndex) = (13, 13);
        Ui.ChangeScreen(GarageScreen.GiftCash, ScreenTransition.Modal);
        player.Wait(0.6f);
        player.KeepView();
        Ui.CloseModal(GarageScreen.GiftCash);

        // For the services this is a new player, who gets the first gift.
        (gifts.claimedTime, OnlineServicePF.m_UserLandingDailyReward.claimedIndex) = (0, -1);
        Ui.ChangeScreen(GarageScreen.GiftCash, ScreenTransition.Modal);
        player.Wait(1);
        Ui.GiftPanel.DailyPanel.CollectButton.Click();
        // The view comes shortly after the click, to show the gift just claimed.
        player.Wait(0.95f);
        player.KeepView();
        player.Wait(3);
        Ui.ChangeScreen(GarageScreen.GiftCash, ScreenTransition.Modal);
        player.Wait(0.5f);
        Ui.GiftPanel.GiftTabPanel.OnTabClick(2);
        player.Wait(0.5f);
        player.KeepView();
        // Asks for the explanation of the last gift in the row.
        Ui.GiftPanel.DailyPanel.DailyItems[^1].OnInfoPressed();
        player.Wait(0.5f);
        player.KeepView();
    }
}
