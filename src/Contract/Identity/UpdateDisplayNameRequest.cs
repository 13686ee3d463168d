namespace Duneshift.Contract;

/// <summary>Gives the player another name, if it is one.</summary>
internal sealed record UpdateDisplayNameRequest(string? DisplayName) : IRequest<UpdateDisplayNameReply>;
