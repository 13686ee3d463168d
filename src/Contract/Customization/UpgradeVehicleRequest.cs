namespace Duneshift.Contract;

/// <summary>Raises one of a car's upgrades by a level.</summary>
/// <param name="Level">The one that the car had when the player saw the price; games of an earlier version don't tell it.</param>
[CamelCase]
internal sealed record UpgradeVehicleRequest(
    string? Vehicle, [property: AsNumber<Upgrade>] Upgrade UpgradeType, [property: AsNumber<PaymentType>] PaymentType PaymentType, int? Level)
    : IRequest<UpgradeVehicleReply>;
