/*
 * Tells a reader of an InputEvent which other fields matter.
 */
namespace Duneshift.Engine.Controls;

public enum InputKind
{
    KeyDown, KeyUp, KeyRepeat, PointerDown, PointerMove, PointerUp, Wheel, Text,
}
