namespace Duneshift.Engine.Typography;

/// <summary>A small picture in a text, such as a coin before an amount.</summary>
/// <param name="Atlas">The picture set; empty for the default one.</param>
/// <param name="Index">The number of the picture in its set.</param>
public readonly record struct InlinePicture(string Atlas, int Index);
