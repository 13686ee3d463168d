namespace Duneshift.Contract;

/// <summary>Tells in which language the player is spoken to.</summary>
internal sealed record SetPlayerLanguageRequest(string? Language) : IRequest<SetPlayerLanguageReply>;
