namespace Duneshift.Contract;

/// <param name="countryUN">The country's numeric code; negative while it is hidden.</param>
internal sealed record UpdateShowFlagReply(int countryUN);
