namespace Duneshift.Contract;

/// <summary>Buys fuel, a time of limitless fuel or a larger tank, or claims the fuel for a video.</summary>
/// <param name="BuyType">"single", "timed", "capacity" or "ad".</param>
/// <param name="CapacityIndex">The index of the tank in the list.</param>
[CamelCase]
internal sealed record BuyFuelRequest(string? BuyType, int CapacityIndex) : IRequest<FuelReply>;
