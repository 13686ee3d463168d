/*
 * Derives a raised car from Thornback.Square by replacing the measures that depend on ride height
 * and keeping the rest, such as wheelbase and screen angle. Wheels, cockpit and fittings are set
 * afresh, as only the body is shared.
 */
using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Cars.Cockpits;
using Duneshift.Engine;
using static Duneshift.Content.Cars.CarFinishes;

namespace Duneshift.Content.Cars.Designs;

/// <summary>Thornback Dune: the desert rally version, raised, with wide arches.</summary>
internal sealed class ThornbackDune : CarDesign
{
    public override string Name => "ThornbackDune";

    /// <summary>
    /// Most heights are those of Square plus 0.1: the floor goes from 0.3 to 0.4, the cowl from
    /// 1.19 to 1.29, the lamps' lower edge from 0.86 to 0.96. They are absolute, so raising the
    /// floor alone would leave lamps, grille and plates behind.
    /// </summary>
    public override BodyShape Shape { get; } = Thornback.Square with
    {
        Height = 1.95f, Floor = 0.4f, WheelRadius = 0.43f, ArchGap = 0.1f, ArchFlare = 0.085f, HalfWidth = 0.95f,
        CowlHeight = 1.29f, NoseHeight = 1.16f, BeltFront = 1.23f, BeltRear = 1.25f, ShoulderFront = 1.18f,
        ShoulderRear = 1.2f, BootHeight = 1.27f, TailHeight = 1.26f,
        Nose = [(0.4f, 0.2f), (0.56f, 0), (0.76f, 0), (0.82f, 0.03f), (1.2f, 0.03f)],
        Tail = [(0.4f, 0.14f), (0.54f, 0), (0.72f, 0), (0.78f, 0.04f), (1.4f, 0.04f)],
        HeadLamp = [(0.58f, 0.96f), (0.58f, 1.12f), (0.8f, 1.12f), (0.8f, 0.96f)],
        TailLamp = [(0.74f, 0.96f), (0.74f, 1.2f), (0.9f, 1.2f), (0.9f, 0.96f)],
        Grille = [(-1, 0.92f), (-1, 1.12f), (0.5f, 1.12f), (0.5f, 0.92f)],
        Intake = [(-1, 0.55f), (-1, 0.66f), (0.5f, 0.66f), (0.5f, 0.55f)], FrontPlate = 0.74f, RearPlate = 0.66f, RearPlateAside = -0.53f,
    };

    public override WheelDesign Wheels { get; } = new() { RimRadius = 0.215f, TyreWidth = 0.31f, Spokes = 8, IsDark = true };

    public override EngineKind Engine => EngineKind.Six;

    public override CockpitDesign Cockpit { get; } = new()
    {
        Pad = Suede, Band = Aluminium, Accent = Stitching, Seats = RedLeather, Gauges = GaugeStyle.Racing,
        Center = CenterStyle.Switches, HasRoundVents = true, HasFlatWheel = true, WheelRim = Suede, Lining = Suede,
        Wrap = 0.02f, Console = 0.56f, HoodStyle = HoodStyle.Box,
    };

    public override void Fit(Fittings fittings)
    {
        fittings.AddLightBar();
        fittings.AddSnorkel();
        fittings.AddMudFlaps();
        // Higher than the 0.98 used on Thornback, to go with the raised body, and of this car's
        // own wheel design.
        fittings.AddSpareWheel(Wheels, new Vector3(0, 1.13f, -2.3f), Maths.Euler(0, 90, 0));
    }
}
