/*
 * Wraps the list of packs in which each ConsumableItem finds its own.
 */
namespace Duneshift.Game.Store;

public sealed class PowerUpBundles
{
    public List<PowerUpBundle> Bundles { get; set; } = [];
}
