namespace Duneshift.Content.Cars.Bodies;

/// <summary>A wheel: sizes in metres.</summary>
internal sealed record WheelDesign
{
    public float RimRadius { get; init; } = 0.262f;

    public float TyreWidth { get; init; } = 0.245f;

    public int Spokes { get; init; } = 5;

    public SpokeStyle Style { get; init; }

    /// <summary>Dark spokes with a bright lip.</summary>
    public bool IsDark { get; init; }
}
