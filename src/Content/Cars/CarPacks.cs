using Duneshift.Content.Building;
using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Cars.Cockpits;

namespace Duneshift.Content.Cars;

/// <summary>One pack for each car.</summary>
internal sealed class CarPacks : IPackSource
{
    public static IReadOnlyList<CarDesign> Designs { get; } =
    [
        .. typeof(CarDesign).Assembly.GetTypes()
            .Where(type => type is { IsAbstract: false } && type.IsSubclassOf(typeof(CarDesign)))
            .Select(type => (CarDesign)Activator.CreateInstance(type)!)
            .OrderBy(design => design.Name, StringComparer.Ordinal),
    ];

    public IEnumerable<PackRecipe> Recipes =>
    [
        .. Designs.Select(design => new PackRecipe(
            $"cars/{design.Name.ToLowerInvariant()}",
            pack =>
            {
                pack.AddModel("Vehicle", CarModel.Build(design));
                pack.AddModel("VehicleNet", OpponentModel.Build(design));
                pack.AddModel("Wiper", WiperModel.Build(design, new Bodywork(design.Shape)));
                pack.AddTexture(RainDrop.Picture);
            })),
        new("cars/branda", pack => pack.AddModel("Vehicle", CoveredCar.Build())),
        new("cars/parts", pack => pack.AddModel("Plate", PlateModel.Build())),
    ];
}
