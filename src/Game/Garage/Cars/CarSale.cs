using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Store;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Garage;

/// <summary>
/// Sells the car on the dealer's stand: for coins or diamonds after a confirmation, or for watched videos. Until the services have
/// answered, nothing else can be bought.
/// </summary>
internal sealed class CarSale(IngarageUI ui)
{
    private static string? Car => GarageManager.Instance?.CurrentCar?.Object.Name;

    /// <summary>Whether a purchase is waiting for the services' answer.</summary>
    public bool IsPending
    {
        get;
        private set
        {
            field = value;
            ui.UpdateCurrentCarPrice(isOwned: false);
        }
    }

    /// <summary>Asks the player to confirm the purchase, or tells them what is missing for it.</summary>
    public void TryBuyCurrentCar()
    {
        if (!MayBuy(out var car)) return;
        if (ui.Tutorial.IsAtDealer && VehicleRepository.Instance.GetCarInfo(car) is not { TutorialCar: true }) return;
        var (price, diamonds) = (GarageManager.Instance!.GetCurrentCarPrice(), GarageManager.Instance.GetCurrentCarPriceDiamond());
        if (!Registry.SoftCarBuyClicked)
        {
            Registry.SoftCarBuyClicked = true;
            Analytics.Instance.SendFunnelEventV3(FunnelEventV3.carbuy_clicked);
        }

        if (ui.Tutorial.IsAtDealer && !Inventory.Instance.HasEnoughVirtualCurrencyForItemPrice(price, diamonds, out _))
        {
            ui.Tutorial.LeaveDealer(isBought: false);
            return;
        }

        var difference = ui.Offer(VehicleRepository.Instance.GetCarInfo(car)?.Title ?? car, price, diamonds, () => BuyCar(car, price, diamonds));
        Analytics.Instance.SendShopItemTapped(ShopCategory.Car, car, price, diamonds, difference);
    }

    /// <summary>Shows one of the videos that unlock the car. After the last one, the player owns it.</summary>
    public void OnCarAdButtonPressed()
    {
        if (!MayBuy(out var car)) return;
        SoundManager.Instance.PlayButtonClick();
        OnlineServicePF.UnlockViaRewardedAdViewModel.UnlockItemViaRewardedAd(car, isBought =>
        {
            if (isBought && IngarageUI.Instance == ui) Deliver();
        }, () =>
        {
            // A second press may have come before the answer to the first.
            if (!Inventory.Instance.IsCarOwned(car)) OnRefused();
        });
    }

    private bool MayBuy(out string car)
    {
        car = Car ?? "";
        if (IsPending || car.Length == 0 || Inventory.Instance.IsCarOwned(car)) return false;
        if (!ui.CheckOnline()) return false;
        if (OnlineServicePF.MyLevel >= OnlineServicePF.GetUnlockLevel(car)) return true;
        SoundManager.Instance.Play(MenuSound.Locked);
        return false;
    }

    /// <summary>Buys exactly the car and price that were confirmed: the question may have been open for a while.</summary>
    private void BuyCar(string car, int price, int diamonds)
    {
        var mayBuy = MayBuy(out var current);
        if (current != car || (mayBuy && !Inventory.Instance.HasEnoughVirtualCurrencyForItemPrice(price, diamonds, out _)))
        {
            ui.Tell("ID_PurchaseFailed");
            return;
        }

        if (!mayBuy) return;
        IsPending = true;
        OnlineServicePF.BuyItem(car, price, diamonds, OnlineServicePF.BuyItemPaymentType.Currency, OnBought, OnRefused);

        void OnBought()
        {
            var tier = VehicleRepository.Instance.GetCarInfo(car)?.Tier ?? 0;
            Analytics.Instance.SendShopItemBuy(ShopCategory.Car, car, price, diamonds, $"tier{tier}");
            Analytics.Instance.SendCurrencySpent(EconomyCurrencySpent.BuyCar, price, diamonds, isFinalDif: false);
            Registry.IsFunnelUser = false;
            if (IngarageUI.Instance != ui) return;
            IsPending = false;
            Deliver();
            ui.Tutorial.LeaveDealer(isBought: true);
        }
    }

    private void OnRefused()
    {
        if (IngarageUI.Instance != ui) return;
        IsPending = false;
        ui.Tell(OnlineServicePF.PurchaseFailure);
    }

    /// <summary>Returns to the garage, where the new car appears as soon as the inventory lists it.</summary>
    private void Deliver()
    {
        SoundManager.Instance.PlayMoneySound();
        ui.RefreshGUI();
        // The player may be on another page of the shop by now.
        if (ui.IsDealerOpen) ui.Screens.GoBackFrom(GarageScreen.Shop);
    }
}
