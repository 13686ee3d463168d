namespace Duneshift.Content.Cars;

/// <summary>The kinds of engine sound, in the order of the game's table.</summary>
internal enum EngineKind
{
    Three,
    FourTurbo,
    Six,
    Eight,
    Hybrid,
    SixTurbo,
    Ten,
    Electric,
}
