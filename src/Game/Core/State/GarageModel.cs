namespace Duneshift.Game.Core.State;

/// <summary>A garage with the names of the cars in it; an empty text marks a free position.</summary>
public sealed class GarageModel
{
    public const int PositionCount = 5;

    public string Name { get; set; } = "";

    public List<string?> Positions { get; set; } = [];
}
