/*
 * Opens the gift panel, claims the free cash and waits until the video is gone before the next
 * view. The tab at index 1 follows, and then what Escape leaves on the screen.
 */
using Duneshift.Engine.Controls;
using Duneshift.Game.Garage;
using Duneshift.Game.Store;

namespace Duneshift.Pictures;

/// <summary>Coins and diamonds for videos: ready, taken and waiting.</summary>
public sealed class FreeCash : GaragePicture
{
    private static IngarageUI Ui => IngarageUI.Instance!;

    protected override void Look(Player player)
    {
        Registry.TutorialShown = true;
        player.WaitUntil(() => !Ui.InfoPanel.Shown);
        Ui.ChangeScreen(GarageScreen.GiftCash, ScreenTransition.Modal);
        player.Wait(1);
        player.KeepView();
        Ui.GiftPanel.FreeCashPanel.ClaimButton.Click();
        player.WaitUntil(() => !AdManager.Instance.IsShowing);
        player.Wait(0.9f);
        player.KeepView();
        // Lets the first reward finish, so that it doesn't run into the view of the next tab.
        player.Wait(3);
        Ui.GiftPanel.GiftTabPanel.OnTabClick(1);
        player.Wait(1);
        player.KeepView();
        player.Press(Key.Escape);
        player.Wait(1);
        player.KeepView();
    }
}
