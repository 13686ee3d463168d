namespace Duneshift.Contract;

/// <summary>Asks for the tank with what has refilled.</summary>
internal sealed record LoadFuelRequest : IRequest<FuelModel>;
