/*
 * Lists the packs for all cars, along with one for the covered car and one for the number plate.
 * Designs finds the car classes by reflection, and Recipe joins each with its row of figures into
 * the models for the player, opponents and wiper.
 */
using Duneshift.Content.Building;
using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Cars.Cockpits;

namespace Duneshift.Content.Cars;

/// <summary>One pack for each car.</summary>
internal sealed class CarPacks : IPackSource
{
    /// <summary>
    /// Each class needs a public constructor without parameters. The ordinal order is independent
    /// of the machine's language.
    /// </summary>
    public static IReadOnlyList<CarDesign> Designs { get; } =
    [
        .. typeof(CarDesign).Assembly.GetTypes()
            .Where(type => type is { IsAbstract: false } && type.IsSubclassOf(typeof(CarDesign)))
            .Select(type => (CarDesign)Activator.CreateInstance(type)!)
            .OrderBy(design => design.Name, StringComparer.Ordinal),
    ];

    public IEnumerable<PackRecipe> Recipes
    {
        get
        {
            // A design without a row in the table throws, while a row without a design is ignored.
            var figures = CarFigures.Read();
            return
            [
                .. Designs.Select(design => Recipe(design, figures[design.Name])),
                new("cars/branda", pack => pack.AddModel("Vehicle", CoveredCar.Build())),
                new("cars/parts", pack => pack.AddModel("Plate", PlateModel.Build())),
            ];
        }
    }

    /// <summary>
    /// Names that differ only in case would give the same pack name.
    /// </summary>
    private static PackRecipe Recipe(CarDesign design, CarFigures figures) => new($"cars/{design.Name.ToLowerInvariant()}", pack =>
    {
        pack.AddModel("Vehicle", CarModel.Build(design, figures));
        pack.AddModel("VehicleNet", OpponentModel.Build(design));
        pack.AddModel("Wiper", WiperModel.Build(design, new Bodywork(design.Shape)));
        pack.AddTexture(RainDrop.Picture);
        pack.AddTexture(RainDrop.Running);
    });
}
