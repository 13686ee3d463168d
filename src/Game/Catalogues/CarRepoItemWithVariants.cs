/*
 * Pairs a base car with a list of variants that starts empty.
 */
namespace Duneshift.Game.Catalogues;

public sealed class CarRepoItemWithVariants(CarRepoItem baseCar)
{
    public CarRepoItem CarRepoItem { get; } = baseCar;

    public List<CarRepoItem> Variants { get; } = [];
}
