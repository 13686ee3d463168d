using Duneshift.Engine.Interface;
using Duneshift.Game.Store;

namespace Duneshift.Game.Garage;

/// <summary>Grants test drives for completely watched videos, and tells the panels whether there is one to watch.</summary>
internal sealed class RewardedVideos(IngarageUI ui)
{
    public void Start()
    {
        AdManager.Instance.OnRewardedResult += OnRewardedResult;
        AdManager.Instance.RewardRefused += OnRewardRefused;
        AdManager.Instance.OnRewardedAvailabilityChanged += OnRewardedAvailabilityChanged;
        OnRewardedAvailabilityChanged(AdManager.Instance.IsRewardedVideoAvailable());
    }

    public void Stop()
    {
        AdManager.Instance.OnRewardedResult -= OnRewardedResult;
        AdManager.Instance.RewardRefused -= OnRewardRefused;
        AdManager.Instance.OnRewardedAvailabilityChanged -= OnRewardedAvailabilityChanged;
    }

    private void OnRewardedResult(RewardedAdResult result)
    {
        if (result != RewardedAdResult.Finished || AdManager.Instance.LastRewardType != RewardType.TestDrive) return;
        ui.TestDrive.ConsumeTestDriveWatched();
        ui.UpdateCurrentCarPrice(ui.BottomPanel.CarsPanel.IsOwned);
        // The car's price takes the place of the button for the video, and with it the next press.
        if (ui.TestDrive.IsOpen) Focus.Suggest(ui.BottomPanel.NextButton);
    }

    private void OnRewardRefused() => ui.Tell("ID_RewardRefused");

    private void OnRewardedAvailabilityChanged(bool available)
    {
        ui.BottomPanel.UpdateRewardedButtonAvailability(available);
        ui.MainCharacterCustomizationPanel.TabPanel.UpdateRewardedButtonAvailability(available);
    }
}
