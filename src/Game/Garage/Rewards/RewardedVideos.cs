using Duneshift.Game.Store;

namespace Duneshift.Game.Garage;

/// <summary>Grants the rewards for videos in the garage. Skipped or failed ones have none.</summary>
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
        }
    }

    private void OnRewardedAvailabilityChanged(bool available)
    {
        ui.BottomPanel.UpdateRewardedButtonAvailability(available);
        ui.MainCharacterCustomizationPanel.TabPanel.UpdateRewardedButtonAvailability(available);
    }
}
