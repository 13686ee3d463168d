namespace Duneshift.Engine.Typography;

/// <summary>What a character does to the direction of a text, by the short names of the Unicode bidirectional algorithm.</summary>
internal enum BidiClass : byte
{
    L, R, AL, EN, AN, ES, ET, CS, NSM, BN, B, S, WS, ON, LRE, RLE, LRO, RLO, PDF, LRI, RLI, FSI, PDI,
}
