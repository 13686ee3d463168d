/*
 * Describes one car that stays close to the sedan preset, changing few measures and adding only
 * exhausts. The preset therefore decides much of its size, and an edit there reaches this car as
 * well.
 */
using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Cars.Cockpits;
using static Duneshift.Content.Cars.CarFinishes;

namespace Duneshift.Content.Cars.Designs;

/// <summary>Harrow: the plain, tidy saloon that everybody has seen somewhere.</summary>
internal sealed class G6 : CarDesign
{
    /// <summary>
    /// Callers read this name and not the Harrow of the summary.
    /// </summary>
    public override string Name => "G6";

    /// <summary>
    /// Wheelbase, width, wheel size and door lines are not listed, so they follow the sedan preset.
    /// RearPlate at 0.84 is level with the tail lamps, which span 0.76 to 0.93, and fits because
    /// they begin 0.6 out from the middle.
    /// </summary>
    public override BodyShape Shape { get; } = BodyShapes.Sedan with
    {
        RearOverhang = 1.12f, Height = 1.44f, NoseHeight = 0.72f, BonnetRidge = 0.008f, Undercut = 0.014f, TailLip = 0.004f,
        TailEdge = 0.09f,
        BackAngle = 31, BackPlace = -1.6f, RoofPeak = -0.2f, RoofDropRear = 0.06f, Tumblehome = 22, ScreenAngle = 30,
        WindowEndSlope = 0.5f,
        HeadLamp = [(0.54f, 0.61f), (0.54f, 0.71f), (1.06f, 0.74f), (1.18f, 0.72f), (1.1f, 0.62f)],
        TailLamp = [(0.6f, 0.76f), (0.6f, 0.92f), (1.08f, 0.93f), (1.06f, 0.78f)],
        Grille = [(-1, 0.58f), (-1, 0.67f), (0.41f, 0.67f), (0.37f, 0.58f)], RearPlate = 0.84f,
    };

    /// <summary>
    /// The shape sets no WheelRadius here, so this rim has to fit inside the preset's.
    /// </summary>
    public override WheelDesign Wheels { get; } = new() { RimRadius = 0.225f, TyreWidth = 0.215f, Spokes = 7 };

    public override EngineKind Engine => EngineKind.FourTurbo;

    public override CockpitDesign Cockpit { get; } = new()
    {
        Band = Wood, Accent = Aluminium, Seats = GreyCloth, WheelSpokes = 4, Metal = Aluminium, HoodStyle = HoodStyle.Box,
    };

    public override void Fit(Fittings fittings) => fittings.AddExhausts(0.026f, 0.52f);
}
