namespace Duneshift.Contract;

/// <summary>Sets the language for messages to the player.</summary>
internal sealed record SetPlayerLanguageRequest(string? Language) : IRequest<SetPlayerLanguageReply>;
