namespace Duneshift.Engine.Controls;

/// <summary>A mouse or a finger.</summary>
/// <param name="Id">0 for the mouse, from 1 for fingers.</param>
/// <param name="Position">Window pixels from the top left.</param>
/// <param name="IsDown">Whether the primary button is held or the finger touches the screen.</param>
public readonly record struct Pointer(int Id, Vector2 Position, bool IsDown);
