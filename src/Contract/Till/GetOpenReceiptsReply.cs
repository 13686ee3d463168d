namespace Duneshift.Contract;

internal sealed record GetOpenReceiptsReply(List<string> Receipts);
