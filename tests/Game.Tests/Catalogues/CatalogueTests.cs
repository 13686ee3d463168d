/*
 * Checks the lookup rules of the vehicle, skin, traffic and chance tables with entries small
 * enough to follow by hand. Library and Traffic build the input, and each test passes it to the
 * repository or model concerned and compares names, type numbers or frequencies.
 */
using Duneshift.Engine.Hosting;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Vehicles.Traffic;

namespace Duneshift.Game.Tests.Catalogues;

/// <summary>The rules of the catalogues, with small tables.</summary>
public sealed class CatalogueTests
{
    public CatalogueTests() => _ = new GameHost(seed: 1);

    [Fact]
    public void Variants_stand_with_their_base_car()
    {
        var cars = new VehicleRepository(Library("A", "A2:A", "B", "B2:B", "A3:A", "C2:C", "A"));
        // The list keeps the given order and drops the second A. Only the groups below bring A3 to
        // its base car, and C2, whose base car is absent, is in the list but in no group.
        Assert.Equal(["A", "A2", "B", "B2", "A3", "C2"], cars.CarList.Select(car => car.CarName));
        Assert.Equal(
            ["A A2 A3", "B B2"],
            cars.CarListWithVariants.Select(group =>
                string.Join(' ', group.Variants.Select(car => car.CarName).Prepend(group.CarRepoItem.CarName))));
    }

    [Theory]
    [InlineData("*", "A B C")]
    [InlineData("*,!A,!C", "B")]
    [InlineData("B,A", "B A")]
    [InlineData("B, A", "B  A")]
    public void A_skin_fits_the_cars_that_its_filter_names(string filter, string cars)
    {
        var skin = new SkinInfo { Name = "stripes", Filter = filter };
        var skins = new SkinManager(new SkinLibrary { Skins = [skin] }, Library("A", "B", "C").VehicleList);
        // The constructor of SkinManager has filled Filtered, in the order of the filter. Names
        // aren't trimmed: "B, A" gives "B" and " A", hence the two spaces in the expected text.
        Assert.Equal(cars, string.Join(' ', skin.Filtered));
        var forB = new List<SkinInfo>();
        skins.GetSkinsForCar("B", forB);
        Assert.Equal(cars.Contains('B'), forB.Count == 1);
    }

    [Fact]
    public void A_missing_traffic_car_is_replaced_by_one_of_similar_size()
    {
        var cars = new VehicleRepository(Library("A"));
        foreach (var (type, size) in new[] { (0, 1), (7, 4), (8, 4) }) cars.RegisterTrafficCar("pack", Traffic(type, size));
        // Sizes 4 and 5 are close enough, and of the two cars of size 4 the one registered first
        // is taken.
        Assert.Equal(7, cars.CrateAiCarWithSizeIfNotFound(99, 5)!.TypeId);
        // A known type is returned as it is, whatever size is asked for.
        Assert.Equal(8, cars.CrateAiCarWithSizeIfNotFound(8, 1)!.TypeId);
        // Size 9 is 5 away from the nearest car, which is too far, so type 0 comes although its
        // size of 1 is further off still.
        Assert.Equal(0, cars.CrateAiCarWithSizeIfNotFound(99, 9)!.TypeId);
        Assert.Equal(("pack", ""), (cars.GetTrafficPackName(8), cars.GetTrafficPackName(99)));
    }

    [Fact]
    public void Chances_are_drawn_by_weight_and_may_give_nothing()
    {
        Assert.Equal(-1, new ProbabilityItemModel().GetProbableIndex());
        // Default is what the chances leave over: 1 - 0.3 - 0.3 = 0.4.
        Assert.Equal(0.4f, new ProbabilityItemModel { Probs = [0.3f, 0.3f] }.Default, 1e-5f);
        var rows = new ProbabilityItemModel { Probs = [0.5f, 0.3f] };
        // The argument scales the first chance to 0.5 * 0.5 = 0.25. The second has no factor and
        // stays 0.3, and the remaining 0.45 gives -1.
        var drawn = Enumerable.Range(0, 4000).Select(_ => rows.GetProbableIndex([0.5f])).ToLookup(index => index);
        // With 4000 draws the standard deviation is below 0.008, so a tolerance of 0.03 rarely
        // fails by chance.
        Assert.Equal(0.25, drawn[0].Count() / 4000.0, 0.03);
        Assert.Equal(0.3, drawn[1].Count() / 4000.0, 0.03);
        Assert.Equal(0.45, drawn[-1].Count() / 4000.0, 0.03);
    }

    /// <summary>
    /// "A2:A" means a car A2 that is a variant of A; without a colon the variant stays empty. The
    /// position in the list becomes the CarId.
    /// </summary>
    private static VehicleLibrary Library(params string[] cars) => new()
    {
        VehicleList = [.. cars.Select(car => car.Split(':')).Select((car, id) =>
            new CarRepoItem { CarName = car[0], CarId = id, Variant = car.ElementAtOrDefault(1) ?? "" })],
    };

    private static CarAI Traffic(int type, int size) =>
        new Engine.Scenes.SceneObject($"Car{type}").Add<CarAI>(car => (car.TypeId, car.Size) = (type, size));
}
