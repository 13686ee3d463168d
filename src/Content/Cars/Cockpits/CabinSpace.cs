using Duneshift.Content.Cars.Bodies;

namespace Duneshift.Content.Cars.Cockpits;

/// <summary>Where things are in the cabin of one car.</summary>
internal sealed class CabinSpace(BodyShape shape, Bodywork body)
{
    /// <summary>The driver sits on the left.</summary>
    public const float DriverX = -0.37f;

    public BodyShape Shape { get; } = shape;

    public Bodywork Body { get; } = body;

    public Vector3 Eye { get; } = new(DriverX, shape.Height - 0.235f, shape.CowlPlace - 1.14f);

    /// <summary>Height of the dashboard's top.</summary>
    public float Top { get; } = shape.CowlHeight - 0.035f;

    /// <summary>The dashboard's edge before the driver.</summary>
    public float Edge { get; } = shape.CowlPlace - 0.31f;

    public Vector3 WheelHub { get; } = new(DriverX, shape.CowlHeight - 0.228f, shape.CowlPlace - 0.5f);

    public Vector3 GearLever { get; } = new(0, shape.CowlHeight - 0.37f, shape.CowlPlace - 0.62f);

    /// <summary>Where the rear mirror hangs from the windscreen.</summary>
    public Vector3 Mirror
    {
        get
        {
            var pane = Body.OnNose(-0.09f, Shape.Height - 0.165f);
            return pane - new Vector3(0, 0.01f, 0.07f);
        }
    }

    /// <summary>Inside the body's skin with some padding.</summary>
    public float WithinShell(Vector3 point, float padding) => Body.Inside(point) + padding;
}
