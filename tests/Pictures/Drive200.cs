/*
 * Pictures the Courser at 200 km/h, which it must reach within the 60 s that Drive allows.
 */
namespace Duneshift.Pictures;

public sealed class Drive200() : Drive("Courser", 200);
