namespace Duneshift.Game.Catalogues;

/// <summary>The table of all cars, in the order in which they are shown.</summary>
public sealed class VehicleLibrary
{
    public List<CarRepoItem> VehicleList { get; set; } = [];
}
