namespace Duneshift.Contract;

internal sealed record GetTimeReply(DateTime Time);
