namespace Duneshift.Contract;

[CamelCase]
internal sealed record GetPlayerAvatarRequest(string? PlayerId) : IRequest<GetPlayerAvatarReply>;
