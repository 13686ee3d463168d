namespace Duneshift.Contract;

internal sealed record GetUserInventoryRequest : IRequest<GetUserInventoryReply>;
