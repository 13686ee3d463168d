using Duneshift.Content.Cars.Bodies;

namespace Duneshift.Content.Cars.Cockpits;

/// <summary>The positions of things in a car's cabin.</summary>
internal sealed class CabinSpace
{
    /// <summary>The driver sits on the left.</summary>
    public const float DriverX = -0.37f;

    /// <summary>Distance of the mirror ahead of the driver's eyes.</summary>
    private const float ToMirror = 0.56f;

    /// <summary>Height of the mirror above the race's view, so that it hides no car in the next lane.</summary>
    private const float AboveView = 0.06f;

    public CabinSpace(BodyShape shape, Bodywork body)
    {
        (Shape, Body) = (shape, body);
        Mirror = BehindScreen(shape.Height - 0.175f);
        Eye = new Vector3(
            DriverX, MathF.Min(shape.Height - 0.25f, shape.CowlHeight + 0.25f),
            Math.Clamp(Mirror.Z - ToMirror, shape.CowlPlace - 1.35f, shape.CowlPlace - 1.05f));
        // In a low car the bonnet would hide most of the road from the driver's eyes.
        View = new Vector3(
            DriverX, MathF.Max(Eye.Y + 0.01f, MathF.Min(shape.CowlHeight + 0.23f, shape.Height - 0.19f)), Eye.Z + 0.04f);
        if (Mirror.Y < View.Y + AboveView) Mirror = BehindScreen(View.Y + AboveView);
        Top = shape.CowlHeight - 0.035f;
        Edge = MathF.Min(Eye.Z + 0.83f, shape.CowlPlace - 0.28f);
        WheelHub = new Vector3(DriverX, shape.CowlHeight - 0.235f, MathF.Min(Eye.Z + 0.64f, Edge - 0.18f));
        GearLever = new Vector3(0, shape.CowlHeight - 0.37f, WheelHub.Z - 0.12f);
    }

    public BodyShape Shape { get; }

    public Bodywork Body { get; }

    public Vector3 Eye { get; }

    /// <summary>
    /// The position of the race's camera, further ahead than the driver's head: the view widens to 90 degrees at speed, and would
    /// show mostly roof.
    /// </summary>
    public Vector3 View { get; }

    /// <summary>Height of the dashboard's top.</summary>
    public float Top { get; }

    /// <summary>The position of the dashboard's edge in front of the driver.</summary>
    public float Edge { get; }

    public Vector3 WheelHub { get; }

    public Vector3 GearLever { get; }

    /// <summary>The position of the rear mirror on the windscreen.</summary>
    public Vector3 Mirror { get; }

    /// <summary>Inside the body's skin with some padding.</summary>
    public float WithinShell(Vector3 point, float padding) => Body.Inside(point) + padding;

    private Vector3 BehindScreen(float height) => Body.OnNose(-0.09f, height + 0.01f) - new Vector3(0, 0.01f, 0.07f);
}
