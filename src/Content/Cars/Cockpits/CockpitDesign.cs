using Duneshift.Content.Modelling;

namespace Duneshift.Content.Cars.Cockpits;

/// <summary>The design of a car's cockpit.</summary>
internal sealed record CockpitDesign
{
    public Finish Pad { get; init; } = CarFinishes.Interior;

    public Finish Lower { get; init; } = CarFinishes.SoftGrey;

    /// <summary>A band across the dashboard and along the doors.</summary>
    public Finish Band { get; init; } = CarFinishes.DarkRim;

    public Finish Accent { get; init; } = CarFinishes.Stitching;

    public Finish Seats { get; init; } = CarFinishes.GreyCloth;

    public Finish Metal { get; init; } = CarFinishes.Aluminium;

    public Finish Lining { get; init; } = CarFinishes.Lining;

    public GaugeStyle Gauges { get; init; }

    public CenterStyle Center { get; init; }

    public bool HasRoundVents { get; init; }

    public HoodStyle HoodStyle { get; init; }

    /// <summary>Width and height of the hood above the gauges.</summary>
    public Vector2 Hood { get; init; } = new(0.222f, 0.118f);

    /// <summary>The speedometer and the rev counter: how far to the right of the driver's middle each stands, and its radius.</summary>
    public (float X, float Radius)[] Dials =>
        Gauges == GaugeStyle.Racing ? [(-0.1f, 0.036f), (0, 0.058f)] : [(-0.072f, 0.053f), (0.072f, 0.053f)];

    /// <summary>How far the middle of the dashboard turns towards the driver.</summary>
    public float DriverTurn { get; init; }

    /// <summary>How far the dashboard reaches back along the doors.</summary>
    public float Wrap { get; init; } = 0.05f;

    /// <summary>Height of the console between the seats.</summary>
    public float Console { get; init; } = 0.5f;

    public int WheelSpokes { get; init; } = 3;

    public bool HasFlatWheel { get; init; }

    public Finish WheelRim { get; init; } = CarFinishes.Leather;
}
