using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Garage;

/// <summary>Chooses the cars in the strip, and the number of empty cards beside them.</summary>
internal static class CarStock
{
    private const int OWNED_MIN_ITEM_COUNT = 7;
    private const int MIN_ITEM_COUNT = 8;
    private const int FreePlace = -1;

    /// <summary>Empty cards before the first car, so that the car for new players is nearer to the middle.</summary>
    private const int PlacesBeforeTourCar = 3;

    /// <summary>The player's cars, in the order of the catalogue.</summary>
    public static List<CarRepoItem> Owned()
    {
        var owned = Inventory.Instance.OwnedCars;
        return VehicleRepository.Instance.CarList.FindAll(car => owned.Contains(car.CarName));
    }

    /// <summary>What the dealer sells: one version of each car, first the plain one.</summary>
    public static List<CarRepoItem> ForSale()
    {
        var owned = Inventory.Instance.OwnedCars;
        var stock = new List<CarRepoItem>();
        foreach (var family in VehicleRepository.Instance.CarListWithVariants)
            if (family.Variants.Prepend(family.CarRepoItem).FirstOrDefault(car => !owned.Contains(car.CarName)) is { } car) stock.Add(car);
        return stock;
    }

    /// <summary>Adds empty cards around the cars, unless the list already has all cars.</summary>
    public static List<CarRepoItem> WithFreePlaces(List<CarRepoItem> cars, bool isOwned)
    {
        if (cars.Count >= VehicleRepository.Instance.CarList.Count) return cars;
        var missing = (isOwned ? OWNED_MIN_ITEM_COUNT : MIN_ITEM_COUNT) - cars.Count;
        var (before, after) = missing > 1 ? (missing / 2, missing / 2) : (isOwned ? 1 : 0, 1);
        return [.. Free(before), .. cars, .. Free(after)];
    }

    public static List<CarRepoItem> ForTour(List<CarRepoItem> entries) => [.. Free(PlacesBeforeTourCar), .. entries];

    private static IEnumerable<CarRepoItem> Free(int count) => Enumerable.Range(0, count).Select(_ => new CarRepoItem { CarId = FreePlace });
}
