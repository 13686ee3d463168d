namespace Duneshift.Contract;

internal sealed record EndDuelReply(bool Noted);
