/*
 * Pictures the Prius in an endless race, once it does at least 100 km/h.
 */
namespace Duneshift.Pictures;

public sealed class Drive100() : Drive("Prius", 100);
