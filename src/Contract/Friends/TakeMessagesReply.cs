namespace Duneshift.Contract;

/// <param name="Messages">As pairs of texts.</param>
/// <param name="Last">Identifies the last one so far; null only from services of an earlier version, if there are none.</param>
internal sealed record TakeMessagesReply(List<Dictionary<string, string>> Messages, string? Last = null);
