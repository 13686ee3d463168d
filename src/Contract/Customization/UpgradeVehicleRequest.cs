namespace Duneshift.Contract;

/// <summary>Raises one of a car's upgrades by a level.</summary>
/// <param name="Level">The car's level when the player saw the price; null from games of an earlier version.</param>
[CamelCase]
internal sealed record UpgradeVehicleRequest(
    string? Vehicle, [property: AsNumber<Upgrade>] Upgrade UpgradeType, [property: AsNumber<PaymentType>] PaymentType PaymentType, int? Level)
    : IRequest<UpgradeVehicleReply>;
