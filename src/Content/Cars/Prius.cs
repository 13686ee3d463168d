using Duneshift.Content.Cars.Bodies;

namespace Duneshift.Content.Cars;

/// <summary>Thimble: a small round hatchback with cheerful lamps.</summary>
internal sealed class Prius : CarDesign
{
    public override string Name => "Prius";

    public override BodyShape Shape { get; } = BodyShapes.Hatch;

    public override WheelDesign Wheels { get; } = new() { RimRadius = 0.245f, Spokes = 9 };
}
