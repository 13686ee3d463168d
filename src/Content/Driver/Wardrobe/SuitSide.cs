/*
 * Front and Back are separate bits, so Both equals 3.
 */
namespace Duneshift.Content.Driver.Wardrobe;

[Flags]
internal enum SuitSide
{
    Front = 1,
    Back = 2,
    Both = Front | Back,
}
