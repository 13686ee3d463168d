namespace Duneshift.Contract;

internal sealed record GetTimeRequest : IRequest<GetTimeReply>;
