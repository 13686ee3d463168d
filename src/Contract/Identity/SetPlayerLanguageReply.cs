namespace Duneshift.Contract;

internal sealed record SetPlayerLanguageReply(bool Noted);
