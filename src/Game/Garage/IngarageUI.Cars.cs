namespace Duneshift.Game.Garage;

/// <summary>Short forwards for everything about buying and trying cars.</summary>
public sealed partial class IngarageUI
{
    private readonly ShownCar m_ShownCar;

    /// <summary>Raised when the player sets out in a car that is only on trial.</summary>
    public static event Action? OnTestDriveStarted;

    /// <summary>Whether the tour for new players is running.</summary>
    public bool InTutorial { get; set; }

    internal CarSale CarSale { get; }

    internal TestDriveOffer TestDrive { get; }

    /// <summary>Shows a video towards a test drive.</summary>
    public void OnAdButtonPressed() => TestDrive.WatchTestDriveAd();

    /// <summary>Shows a video towards the car itself.</summary>
    public void OnCarAdButtonPressed() => CarSale.OnCarAdButtonPressed();

    /// <summary>Shows the price of the car on the dealer's stand, or that it may be driven.</summary>
    public void UpdateCurrentCarPrice(bool isOwned) => m_ShownCar.UpdateCurrentCarPrice(isOwned);

    internal static void TellTestDrive() => OnTestDriveStarted?.Invoke();
}
