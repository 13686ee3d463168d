namespace Duneshift.Contract;

/// <param name="countryUN">By the UN's numbers; negative while it is hidden.</param>
internal sealed record UpdateShowFlagReply(int countryUN);
