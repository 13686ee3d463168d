namespace Duneshift.Contract;

/// <param name="Messages">As pairs of texts.</param>
/// <param name="Last">Identifies the last of them; null if there are none, or from services of an earlier version.</param>
internal sealed record TakeMessagesReply(List<Dictionary<string, string>> Messages, string? Last = null);
