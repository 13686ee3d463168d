namespace Duneshift.Engine.Typography;

/// <summary>A small picture within a text, such as a coin before an amount.</summary>
/// <param name="Atlas">The set it belongs to; empty for the set in use everywhere.</param>
/// <param name="Index">Its number there.</param>
public readonly record struct InlinePicture(string Atlas, int Index);
