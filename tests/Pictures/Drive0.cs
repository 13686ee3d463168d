/*
 * Pictures the Prius at rest, for which Drive chooses the tutorial and adds no driver.
 */
namespace Duneshift.Pictures;

public sealed class Drive0() : Drive("Prius", 0);
