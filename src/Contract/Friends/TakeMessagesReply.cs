namespace Duneshift.Contract;

/// <param name="Messages">As pairs of texts.</param>
internal sealed record TakeMessagesReply(List<Dictionary<string, string>> Messages);
