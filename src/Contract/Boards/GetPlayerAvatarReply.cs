namespace Duneshift.Contract;

internal sealed record GetPlayerAvatarReply(string? AvatarUrl);
