using Duneshift.Content.Cars.Bodies;

namespace Duneshift.Content.Traffic;

/// <summary>A kind of vehicle that others drive.</summary>
/// <param name="Name">For people; each paint of a kind is a type of its own.</param>
/// <param name="Size">From a very small car (0) to a bus (5).</param>
/// <param name="Speed">Cruising speed in m/s.</param>
/// <param name="Paints">Linear colors.</param>
internal sealed record TrafficKind(string Name, int Size, float Speed, BodyShape Shape, WheelDesign Wheels, params Vector3[] Paints)
{
    /// <summary>What is bolted onto the body.</summary>
    public Action<Fittings>? Fit { get; init; }

    /// <summary>Height of the whole vehicle, where a load is higher than the cab.</summary>
    public float Height { get; init; } = Shape.Height;
}
