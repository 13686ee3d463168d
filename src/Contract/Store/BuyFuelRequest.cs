namespace Duneshift.Contract;

/// <summary>Buys fuel, hours without it or a larger tank, or fetches what a video was watched for.</summary>
/// <param name="BuyType">"single", "timed", "capacity" or "ad".</param>
/// <param name="CapacityIndex">The tank's place in the list.</param>
[CamelCase]
internal sealed record BuyFuelRequest(string? BuyType, int CapacityIndex) : IRequest<FuelReply>;
