using Duneshift.Content.Cars.Bodies;

namespace Duneshift.Content.Cars.Cockpits;

/// <summary>Where things are in the cabin of one car.</summary>
internal sealed class CabinSpace
{
    /// <summary>The driver sits on the left.</summary>
    public const float DriverX = -0.37f;

    /// <summary>A flat screen comes close to the driver: then the seat moves back.</summary>
    private const float LeastToMirror = 0.5f;

    public CabinSpace(BodyShape shape, Bodywork body)
    {
        (Shape, Body) = (shape, body);
        Mirror = body.OnNose(-0.09f, shape.Height - 0.165f) - new Vector3(0, 0.01f, 0.07f);
        Eye = new Vector3(
            DriverX, MathF.Min(shape.Height - 0.235f, shape.CowlHeight + 0.33f), MathF.Min(shape.CowlPlace - 1.14f, Mirror.Z - LeastToMirror));
        Top = shape.CowlHeight - 0.035f;
    }

    public BodyShape Shape { get; }

    public Bodywork Body { get; }

    public Vector3 Eye { get; }

    /// <summary>Height of the dashboard's top.</summary>
    public float Top { get; }

    /// <summary>The dashboard's edge before the driver.</summary>
    public float Edge => Eye.Z + 0.83f;

    public Vector3 WheelHub => new(DriverX, Shape.CowlHeight - 0.228f, Eye.Z + 0.64f);

    public Vector3 GearLever => new(0, Shape.CowlHeight - 0.37f, Eye.Z + 0.52f);

    /// <summary>Where the rear mirror hangs from the windscreen.</summary>
    public Vector3 Mirror { get; }

    /// <summary>Inside the body's skin with some padding.</summary>
    public float WithinShell(Vector3 point, float padding) => Body.Inside(point) + padding;
}
