/*
 * Two sides as bits that can be combined, Both being 3.
 */
namespace Duneshift.Content.Modelling;

[Flags]
internal enum Sides
{
    Right = 1,
    Left = 2,
    Both = Right | Left,
}
