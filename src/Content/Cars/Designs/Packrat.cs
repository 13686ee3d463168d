/*
 * Describes one car as a pickup preset with an open bed and the load that lies in it. Fit reads
 * Wheels again for the spare, so the spare changes along with the road wheels. The load's
 * positions are fixed numbers and do not follow the shape.
 */
using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Cars.Cockpits;
using Duneshift.Engine;
using static Duneshift.Content.Cars.CarFinishes;

namespace Duneshift.Content.Cars.Designs;

/// <summary>Packrat: a short pickup with a roll bar, and in its bed a spare wheel and rope.</summary>
internal sealed class Packrat : CarDesign
{
    public override string Name => "Packrat";

    /// <summary>
    /// BedFront at -0.76 opens the bed behind the cabin, whose back is at -0.62. If either moves,
    /// check the roll bar and load in Fit. RearDoorBack is null, leaving one door a side, from 0.74
    /// to -0.42.
    /// </summary>
    public override BodyShape Shape { get; } = BodyShapes.Pickup with
    {
        Wheelbase = 2.92f, FrontOverhang = 0.78f, RearOverhang = 0.98f, HalfWidth = 0.88f, Height = 1.76f,
        WheelRadius = 0.37f, ArchFlare = 0.05f,
        CowlPlace = 0.86f, ScreenAngle = 42, RoofPeak = 0.02f, BackPlace = -0.62f, BootPlace = -0.9f, WindowEnd = -0.5f,
        BedFront = -0.76f, CabinEnd = 0.9f,
        DoorFront = 0.74f, DoorBack = -0.42f, RearDoorBack = null, Pillars = [-0.42f],
        HeadLamp = [(0.56f, 0.84f), (0.56f, 1), (0.78f, 1), (0.78f, 0.84f)],
        TailLamp = [(0.74f, 0.8f), (0.74f, 1.02f), (0.9f, 1.02f), (0.9f, 0.8f)],
        Grille = [(-1, 0.8f), (-1, 1), (0.48f, 1), (0.48f, 0.8f)], CornerIntake = null,
    };

    /// <summary>
    /// The small rim leaves a tall tyre: 0.37 - 0.205 = 0.165.
    /// </summary>
    public override WheelDesign Wheels { get; } = new() { RimRadius = 0.205f, TyreWidth = 0.25f, Style = SpokeStyle.Steel, IsDark = true };

    public override EngineKind Engine => EngineKind.FourTurbo;

    public override CockpitDesign Cockpit { get; } = new()
    {
        Pad = Trim, Band = Paint, Accent = Yellow, Seats = Canvas, Center = CenterStyle.Switches, HasRoundVents = true,
        WheelSpokes = 2, Hood = new Vector2(0.2f, 0.118f), HoodStyle = HoodStyle.Box,
    };

    public override void Fit(Fittings fittings)
    {
        // Its place, -0.84, is 0.08 behind the front of the bed.
        fittings.AddRollBar(-0.84f, 2);
        // The spare is tilted by 70 and not 90, so it leans instead of lying flat.
        fittings.AddSpareWheel(Wheels, new Vector3(-0.3f, 0.92f, -1.3f), Maths.Euler(0, 0, 70));
        fittings.AddRope(new Vector3(0.22f, 0.71f, -1.8f));
        fittings.AddExhausts(0.03f, 0.6f);
    }
}
