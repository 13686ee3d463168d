using Duneshift.Content.Cars.Bodies;

namespace Duneshift.Content.Traffic;

/// <summary>A kind of vehicle in the traffic.</summary>
/// <param name="Name">Only for readers. In the game, each paint of a kind is a separate type.</param>
/// <param name="Size">From a very small car (0) to a bus (5).</param>
/// <param name="Speed">Cruising speed in m/s.</param>
/// <param name="Paints">Linear colors.</param>
internal sealed record TrafficKind(string Name, int Size, float Speed, BodyShape Shape, WheelDesign Wheels, params Vector3[] Paints)
{
    /// <summary>Adds fittings to the body.</summary>
    public Action<Fittings>? Fit { get; init; }

    /// <summary>Height of the whole vehicle, where a load is higher than the cab.</summary>
    public float Height { get; init; } = Shape.Height;
}
