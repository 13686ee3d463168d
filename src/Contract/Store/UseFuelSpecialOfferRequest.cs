namespace Duneshift.Contract;

/// <summary>Takes the tank's special offer.</summary>
/// <param name="SpecialOfferType">"ad" for more fuel, "timed" for a longer time of limitless fuel.</param>
[CamelCase]
internal sealed record UseFuelSpecialOfferRequest(string? SpecialOfferType) : IRequest<FuelReply>;
