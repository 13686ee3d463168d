/*
 * Builds this car from the shared Sunspear.Wedge body, copying it with two measures changed, so a
 * later edit to any other measure of Wedge reaches this car too. Shape, Wheels and Cockpit are
 * made once for each design object and then returned as they are. Fit keeps nothing itself: it
 * only adds parts to the Fittings it is handed.
 */
using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Cars.Cockpits;
using static Duneshift.Content.Cars.CarFinishes;

namespace Duneshift.Content.Cars.Designs;

/// <summary>Sunspear Zenith: the track version, with a tall wing and bare carbon.</summary>
internal sealed class SunspearZenith : CarDesign
{
    public override string Name => "SunspearZenith";

    public override BodyShape Shape { get; } = Sunspear.Wedge with { ArchFlare = 0.055f, Height = 1.13f };

    public override WheelDesign Wheels { get; } = new() { RimRadius = 0.288f, TyreWidth = 0.31f, Spokes = 10, IsDark = true };

    public override EngineKind Engine => EngineKind.Ten;

    public override CockpitDesign Cockpit { get; } = new()
    {
        Pad = Suede, Band = Carbon, Lower = Carbon, Accent = RedLeather, Seats = Carbon, Gauges = GaugeStyle.Racing,
        Center = CenterStyle.Switches, HasRoundVents = true, HasFlatWheel = true, WheelRim = Suede, WheelSpokes = 2,
        DriverTurn = 0.05f, Lining = Carbon, Hood = new Vector2(0.222f, 0.102f),
    };

    public override void Fit(Fittings fittings)
    {
        fittings.AddWing(0.3f, 0.3f, 0.86f, Carbon);
        fittings.AddRoofScoop();
        fittings.AddSills(Carbon);
        fittings.AddSplitter(0.06f, Carbon);
        fittings.AddExhausts(0.055f, 0.08f);
    }
}
