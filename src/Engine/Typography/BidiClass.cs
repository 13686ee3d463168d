namespace Duneshift.Engine.Typography;

/// <summary>A character's class in the Unicode bidirectional algorithm, by its short name there.</summary>
internal enum BidiClass : byte
{
    L, R, AL, EN, AN, ES, ET, CS, NSM, BN, B, S, WS, ON, LRE, RLE, LRO, RLO, PDF, LRI, RLI, FSI, PDI,
}
