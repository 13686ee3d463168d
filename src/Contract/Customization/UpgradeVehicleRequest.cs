namespace Duneshift.Contract;

/// <summary>Raises one of a car's upgrades by a level.</summary>
[CamelCase]
internal sealed record UpgradeVehicleRequest(
    string? Vehicle, [property: AsNumber<Upgrade>] Upgrade UpgradeType, [property: AsNumber<PaymentType>] PaymentType PaymentType)
    : IRequest<UpgradeVehicleReply>;
