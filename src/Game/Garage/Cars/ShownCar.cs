using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Garage;

/// <summary>Updates the strip of cars and the dealer's offer when the room shows another car.</summary>
internal sealed class ShownCar(IngarageUI ui)
{
    private CarsPanel Cars => ui.BottomPanel.CarsPanel;

    public void Start()
    {
        GarageManager.Instance!.CurrentCarChanged += OnCurrentCarChanged;
        OnlineServicePF.RewardedAdCountersModel.ModelUpdated += OnOfferChanged;
        OnlineServicePF.CatalogUpdated += OnOfferChanged;
        OnlineServicePF.UserXpUpdated += OnOfferChanged;
        VehicleRepository.Instance.VehicleDownloaded += OnVehicleDownloaded;
        VehicleRepository.Instance.FetchQuietly();
    }

    /// <summary>Unsubscribes only from what outlives the menus; the room ends together with them.</summary>
    public void Stop()
    {
        OnlineServicePF.RewardedAdCountersModel.ModelUpdated -= OnOfferChanged;
        OnlineServicePF.CatalogUpdated -= OnOfferChanged;
        OnlineServicePF.UserXpUpdated -= OnOfferChanged;
        VehicleRepository.Instance.VehicleDownloaded -= OnVehicleDownloaded;
    }

    public void UpdateCurrentCarPrice(bool isOwned)
    {
        if (ui.GarageScreen != GarageScreen.Shop || GarageManager.Instance is not { CurrentCar: { } car } garage) return;
        var videos = ui.Tutorial.IsAtDealer ? 0 : ui.TestDrive.Remaining;
        ui.BottomPanel.UpdateCarPrice(
            garage.GetCurrentCarPrice(), garage.GetCurrentCarPriceDiamond(), garage.GetUnlockLevel(), videos, isOwned,
            isRewardedOpen: !isOwned && garage.GetCurrentCarPriceRewardedAd() > 0);
        var isDrive = !isOwned && ui.TestDrive.IsOpen;
        if (isDrive) ui.BottomPanel.UpdateEligibleTextDriveUi();
        var button = ui.BottomPanel.NextButton;
        // The prices arrive some time after the login. Offline there are none, and a press says so.
        var isReady = isDrive ? car.RepoItem is { Ready: true } : button.Price != null || !OnlineServicePF.IsLoggedIn();
        button.IsPending = ui.BottomPanel.BuyButton.IsPending = ui.CarSale.IsPending;
        button.Usable = isReady && !button.IsPending;
        ui.BottomPanel.BuyButton.Usable = !button.IsPending;
    }

    private void OnCurrentCarChanged()
    {
        var car = VehicleRepository.Instance.GetCarInfo(GarageManager.Instance?.CurrentCar?.Object.Name);
        // The dealer has no cars left for a player who owns them all.
        Cars.Heading.UpdatePanel(car);
        if (car == null) return;
        // A press on a card has selected it already, and the first car of a room is there without any press.
        if (Cars.SelectedCar is not { } card) Cars.SetSelectedCar(car.CarName, animate: false);
        else if (card.CarRepoItem != car) Cars.Select(car);
        Cars.ControlVariantCars(car);
        UpdateCurrentCarPrice(Cars.IsOwned);
        if (car.Ready) ui.DownloadingPanel.HidePanel();
        else ui.DownloadingPanel.ShowPanel();
        ui.ResetUIs();
    }

    private void OnVehicleDownloaded(string name) => Cars.UpdateCarsTier();

    /// <summary>Updates prices, levels and watched videos with the services' new data.</summary>
    private void OnOfferChanged()
    {
        Cars.UpdateCarsTier();
        UpdateCurrentCarPrice(Cars.IsOwned);
    }
}
