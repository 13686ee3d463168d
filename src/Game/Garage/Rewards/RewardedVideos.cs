using Duneshift.Game.Backend;
using Duneshift.Game.Store;

namespace Duneshift.Game.Garage;

/// <summary>Gives what the garage's videos were watched for. One that was skipped or has failed brings nothing.</summary>
internal sealed class RewardedVideos(IngarageUI ui)
{
    public void Start()
    {
        AdManager.Instance.OnRewardedResult += OnRewardedResult;
        AdManager.Instance.OnRewardedAvailabilityChanged += OnRewardedAvailabilityChanged;
        OnRewardedAvailabilityChanged(AdManager.Instance.IsRewardedVideoAvailable());
    }

    public void Stop()
    {
        AdManager.Instance.OnRewardedResult -= OnRewardedResult;
        AdManager.Instance.OnRewardedAvailabilityChanged -= OnRewardedAvailabilityChanged;
    }

    private void OnRewardedResult(RewardedAdResult result)
    {
        if (result != RewardedAdResult.Finished) return;
        switch (AdManager.Instance.LastRewardType)
        {
            case RewardType.Gift:
                ui.GiftPanel.NotifyRewardedWatched();
                break;
            case RewardType.TestDrive:
                ui.TestDrive.ConsumeTestDriveWatched();
                ui.UpdateCurrentCarPrice(ui.BottomPanel.CarsPanel.IsOwned);
                break;
            case RewardType.Fuel or RewardType.FuelWantMore:
                BuyFuel();
                break;
        }
    }

    private void OnRewardedAvailabilityChanged(bool available)
    {
        ui.BottomPanel.UpdateRewardedButtonAvailability(available);
        ui.MainCharacterCustomizationPanel.TabPanel.UpdateRewardedButtonAvailability(available);
    }

    /// <summary>Fuel flies once it is in the tank, unless a race has begun with it.</summary>
    private void BuyFuel()
    {
        var before = OnlineServicePF.Fuel.CurrentFuel;
        OnlineServicePF.BuyFuel(BuyFuelType.Ad, 0, () =>
        {
            if (ui.Alive && ui.GarageScreen != GarageScreen.Loading)
                ui.Animate(AnimationCurrencyType.Fuel, ui.CanvasPosition, OnlineServicePF.Fuel.CurrentFuel - before);
        });
    }
}
