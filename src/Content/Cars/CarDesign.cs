using Duneshift.Content.Cars.Bodies;

namespace Duneshift.Content.Cars;

/// <summary>One drivable car as its designer describes it. A new car is a new class of this kind.</summary>
internal abstract class CarDesign
{
    /// <summary>The name under which the game sells it.</summary>
    public abstract string Name { get; }

    public abstract BodyShape Shape { get; }

    public abstract WheelDesign Wheels { get; }

    /// <summary>How finely the outside body is drawn.</summary>
    public virtual int BodyTriangles => 24_000;
}
