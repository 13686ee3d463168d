namespace Duneshift.Content.Rooms;

/// <summary>Sides of a box whose front faces -z.</summary>
[Flags]
internal enum BoxSides
{
    None = 0,
    Front = 1,
    Back = 2,
    Left = 4,
    Right = 8,
    Top = 16,
    Bottom = 32,
}
