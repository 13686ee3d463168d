using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Race;
using Duneshift.Game.Store;

namespace Duneshift.Game.Garage;

/// <summary>Offers a test drive in the dealer's car, after enough videos were watched in this visit.</summary>
internal sealed class TestDriveOffer(IngarageUI ui)
{
    private readonly Dictionary<string, int> m_TestDriveAdRemainingCount = [];

    private static string? Car => GarageManager.Instance?.CurrentCar?.Object.Name;

    /// <summary>Videos still to watch for the current car.</summary>
    public int Remaining => Car is { } car && !Inventory.Instance.IsCarOwned(car)
        ? Math.Max(0, m_TestDriveAdRemainingCount.GetValueOrDefault(car, OnlineServicePF.GetTestDriveAdCount(car)))
        : 0;

    /// <summary>Whether the current car may be driven now.</summary>
    public bool IsOpen => Car is { } car && OnlineServicePF.GetTestDriveAdCount(car) > 0 && Remaining == 0;

    public void WatchTestDriveAd()
    {
        if (Remaining == 0 || !AdManager.Instance.IsRewardedVideoAvailable()) return;
        SoundManager.Instance.PlayButtonClick();
        AdManager.Instance.ShowRewardedVideo(RewardType.TestDrive);
    }

    public void ConsumeTestDriveWatched()
    {
        if (Car is { } car && Remaining > 0) m_TestDriveAdRemainingCount[car] = Remaining - 1;
    }

    /// <summary>Starts the test drive. False if the car isn't on the device yet.</summary>
    public bool Start()
    {
        if (VehicleRepository.Instance.GetCarInfo(Car) is not { Ready: true } car) return false;
        RaceContext.Choose(RaceKind.TestDrive, car.CarName);
        IngarageUI.TellTestDrive();
        // The road selected last may be locked or not downloaded yet.
        if (MapRepository.Instance.GetMapInfo(GameManager.MapName) is not { Ready: true } road || OnlineServicePF.MyLevel < road.RequiredLevel)
            GameManager.MapName = MapRepository.DefaultMap;
        ui.RaceLaunch.LoadSinglePlayer();
        return true;
    }
}
