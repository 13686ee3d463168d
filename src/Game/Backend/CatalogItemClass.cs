/*
 * Sorts catalogue items; entries that aren't cars load as Other.
 */
namespace Duneshift.Game.Backend;

public enum CatalogItemClass
{
    Vehicle,
    Upgrade,
    Other,
}
