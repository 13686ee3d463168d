namespace Duneshift.Contract;

internal sealed record UpdateDisplayNameReply(string DisplayName);
