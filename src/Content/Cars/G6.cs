using Duneshift.Content.Cars.Bodies;

namespace Duneshift.Content.Cars;

/// <summary>Harrow: the plain, tidy saloon that everybody has seen somewhere.</summary>
internal sealed class G6 : CarDesign
{
    public override string Name => "G6";

    public override BodyShape Shape { get; } = BodyShapes.Sedan;

    public override WheelDesign Wheels { get; } = new();
}
