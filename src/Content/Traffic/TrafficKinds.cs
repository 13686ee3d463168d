using Duneshift.Content.Cars.Bodies;

namespace Duneshift.Content.Traffic;

/// <summary>All that drives on the roads.</summary>
internal static class TrafficKinds
{
    private static readonly WheelDesign m_Wheels = new() { RimRadius = 0.235f, TyreWidth = 0.21f };

    public static IReadOnlyList<TrafficKind> All { get; } =
    [
        new("Hatch", 1, 14, BodyShapes.Hatch, m_Wheels, new(0.62f, 0.2f, 0.012f), new(0.5f, 0.5f, 0.48f), new(0.05f, 0.16f, 0.3f)),
        new("Saloon", 2, 15, BodyShapes.Sedan, m_Wheels, new(0.03f, 0.065f, 0.17f), new(0.38f, 0.39f, 0.4f), new(0.3f, 0.02f, 0.02f)),
        new("Van", 4, 12, BodyShapes.Van, m_Wheels with { Style = SpokeStyle.Steel }, new(0.62f, 0.63f, 0.62f), new(0.6f, 0.33f, 0.03f), new(0.08f, 0.2f, 0.13f)),
    ];
}
