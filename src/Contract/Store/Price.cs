namespace Duneshift.Contract;

/// <summary>An amount of one currency.</summary>
/// <param name="CCode">The currency.</param>
internal sealed record Price(string CCode, int Amount);
