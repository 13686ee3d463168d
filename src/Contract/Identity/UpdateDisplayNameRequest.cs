namespace Duneshift.Contract;

/// <summary>Changes the player's name, if it is valid.</summary>
internal sealed record UpdateDisplayNameRequest(string? DisplayName) : IRequest<UpdateDisplayNameReply>;
