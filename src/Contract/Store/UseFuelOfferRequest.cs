namespace Duneshift.Contract;

/// <summary>Takes the day's free fuel.</summary>
internal sealed record UseFuelOfferRequest : IRequest<FuelReply>;
