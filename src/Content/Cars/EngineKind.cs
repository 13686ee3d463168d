namespace Duneshift.Content.Cars;

/// <summary>What a car sounds like; in the order of the game's engine sounds.</summary>
internal enum EngineKind
{
    Three,
    FourTurbo,
    Six,
    Eight,
    Hybrid,
}
