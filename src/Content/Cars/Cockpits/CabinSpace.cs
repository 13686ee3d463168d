using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Modelling;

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

    /// <summary>How far the gear lever's knob stands above the console. Below it is room for a fist.</summary>
    private const float LeverLength = 0.085f;

    private readonly float m_Console;

    public CabinSpace(CarDesign design, Bodywork body)
    {
        var shape = design.Shape;
        (Shape, Body, m_Console) = (shape, body, design.Cockpit.Console);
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
        Dials = new Vector3(DriverX, Top - 0.034f, Edge + 0.03f);
        WheelHub = BelowDials(
            new Vector3(DriverX, shape.CowlHeight - 0.235f, MathF.Min(Eye.Z + 0.64f, Edge - 0.18f)), design.Cockpit.Dials);
        var lever = WheelHub.Z - 0.12f;
        GearLever = new Vector3(0, ConsoleTop(lever) + LeverLength, lever);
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

    /// <summary>The middle between the dials.</summary>
    public Vector3 Dials { get; }

    public Vector3 WheelHub { get; }

    /// <summary>The knob of the gear lever.</summary>
    public Vector3 GearLever { get; }

    /// <summary>The position of the rear mirror on the windscreen.</summary>
    public Vector3 Mirror { get; }

    /// <summary>Height of the console between the seats, which rises to the dashboard.</summary>
    public float ConsoleTop(float z) => m_Console + Shape.CowlHeight - 0.94f + 0.16f * Blend.Step(Edge - 0.6f, Edge, z);

    /// <summary>Inside the body's skin with some padding.</summary>
    public float WithinShell(Vector3 point, float padding) => Body.Inside(point) + padding;

    private Vector3 BehindScreen(float height) => Body.OnNose(-0.09f, height + 0.01f) - new Vector3(0, 0.01f, 0.07f);

    /// <summary>Lowers the steering wheel in a low car, from whose seat it would cover the dials.</summary>
    private Vector3 BelowDials(Vector3 hub, (float X, float Radius)[] dials)
    {
        const float outer = SteeringWheelMaker.Radius + SteeringWheelMaker.Thickness;
        foreach (var (x, radius) in dials)
        {
            var aside = x * WayToDials(hub.Z);
            var rim = hub + Vector3.Transform(new Vector3(aside, MathF.Sqrt(outer * outer - aside * aside), 0), SteeringWheelMaker.Tilt);
            var sight = Vector3.Lerp(View, Dials - new Vector3(0, radius, 0), WayToDials(rim.Z));
            hub.Y -= MathF.Max(0, rim.Y - sight.Y);
        }

        return hub;

        float WayToDials(float z) => (z - View.Z) / (Dials.Z - View.Z);
    }
}
