namespace Duneshift.Contract;

/// <summary>Asks for gifts to claim and requests to answer.</summary>
internal sealed record GetInboxRequest : IRequest<GetInboxReply>;
