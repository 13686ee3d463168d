/*
 * Lifts the pack store's speed limit and waits for horn 1 before opening the shop, then plays the
 * horn at index 5.
 */
using Duneshift.Engine.Packs;
using Duneshift.Game.Customization;
using Duneshift.Game.Store;

namespace Duneshift.Pictures;

/// <summary>The horns, one of which is being tried.</summary>
public sealed class Horns : ShopPicture
{
    protected override (ShopType, ShopTabType) Page => (ShopType.Social, ShopTabType.Horn);

    protected override void Look(Player player)
    {
        PackStore.BytesPerSecond = int.MaxValue;
        player.WaitUntil(() => HornRepository.Instance.HornExists(1), 120);
        base.Look(player);
        // The cast fails unless the fourth panel is the one with the horns.
        var page = (HornPanel)Ui.ShopMainPanel.SocialShopPanel.PanelList[3];
        ((HornItem)page.Items[5]).PlayButton.Click();
        player.Wait(0.8f);
    }
}
