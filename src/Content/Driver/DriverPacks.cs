using Duneshift.Content.Building;

namespace Duneshift.Content.Driver;

internal sealed class DriverPacks : IPackSource
{
    private static readonly string[] m_Sources = ["Driver", "Solids"];

    public IEnumerable<PackRecipe> Recipes =>
    [
        new("driver", m_Sources, pack => pack.AddModel("Arms", ArmsModel.Build())),
    ];
}
