using System.Diagnostics.CodeAnalysis;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Garage;
using Duneshift.Game.Store;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Customization;

/// <summary>
/// Sells the gear of a page, for coins or diamonds after a question, or for watched videos. The card stays marked as pending
/// until the services have confirmed the purchase.
/// </summary>
internal sealed class GearSale(CharacterCustomizationPanel page)
{
    private static IngarageUI Ui => IngarageUI.Instance!;

    /// <summary>Asks the player to confirm the purchase, or tells them what is missing for it.</summary>
    public void TryBuy(CharacterCustomizationItem? item)
    {
        if (!MayBuy(item)) return;
        SoundManager.Instance.PlayButtonClick();
        var (id, coins, diamonds) = (item.ID, item.CashPrice, item.DiamondPrice);
        Ui.Offer(item.Title, coins, diamonds, () =>
        {
            // The page may have been refilled while the question was open.
            var named = page.Items.FirstOrDefault(present => (present.ID, present.CashPrice, present.DiamondPrice) == (id, coins, diamonds));
            if (named == null) Ui.Tell("ID_PurchaseFailed");
            else ItemBuying(named);
        });
    }

    /// <summary>Shows one of the videos that unlock the gear. After the last one, the player owns it.</summary>
    public void WatchVideo(CharacterCustomizationItem? item)
    {
        if (!MayBuy(item)) return;
        SoundManager.Instance.PlayButtonClick();
        OnlineServicePF.UnlockViaRewardedAdViewModel.UnlockExpressionViaRewardedAd(item.ID, page.Category, isPurchased =>
        {
            if (isPurchased) Deliver();
        }, () => OnRefused(item));
    }

    private static bool MayBuy([NotNullWhen(true)] CharacterCustomizationItem? item) =>
        item is { IsPurchased: false, IsPending: false } && Ui.CheckOnline();

    private void ItemBuying(CharacterCustomizationItem item)
    {
        if (!MayBuy(item)) return;
        item.IsPending = true;
        page.Refresh();
        OnlineServicePF.BuyCharacterCustomization(
            item.ID, page.CustomizationType, OnlineServicePF.BuyItemPaymentType.Currency, OnBought, () => OnRefused(item));

        void OnBought()
        {
            Report(item);
            item.IsPending = false;
            Deliver();
        }
    }

    private void OnRefused(CharacterCustomizationItem item)
    {
        item.IsPending = false;
        if (!page.Alive) return;
        page.Refresh();
        // The purchase may have worked even if putting it on failed.
        if (!item.IsPurchased) Ui.Tell(OnlineServicePF.PurchaseFailure);
    }

    private void Deliver()
    {
        if (!page.Alive) return;
        SoundManager.Instance.PlayMoneySound();
        Ui.RefreshGUI();
        page.OnBought();
    }

    private void Report(CharacterCustomizationItem item)
    {
        var (category, source) = page.CustomizationType switch
        {
            CustomizationType.Helmet => (ShopCategory.Helmet, EconomyCurrencySpent.HelmetCustomization),
            CustomizationType.Gloves => (ShopCategory.Glove, EconomyCurrencySpent.GloveCustomization),
            _ => (ShopCategory.Suit, EconomyCurrencySpent.SuitCustomization),
        };
        Analytics.Instance.SendShopItemBuy(category, $"{item.ID}", item.CashPrice, item.DiamondPrice, "");
        Analytics.Instance.SendCurrencySpent(source, item.CashPrice, item.DiamondPrice, isFinalDif: false);
    }
}
