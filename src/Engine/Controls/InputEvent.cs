namespace Duneshift.Engine.Controls;

/// <summary>A single input of the player.</summary>
/// <param name="Kind">What happened.</param>
/// <param name="Key">The key or gamepad button.</param>
/// <param name="Pointer">0 for the mouse, from 1 for fingers.</param>
/// <param name="Position">Window pixels from the top left; for a wheel, how far it was turned.</param>
/// <param name="Button">Mouse button; 0 is the primary one.</param>
/// <param name="Text">Entered text.</param>
public readonly record struct InputEvent(
    InputKind Kind, Key Key = Key.None, int Pointer = 0, Vector2 Position = default, int Button = 0, string? Text = null);
