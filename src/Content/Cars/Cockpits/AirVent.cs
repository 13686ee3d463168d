/*
 * Builds a round or a wide vent from simple solids, depending on the design: a frame in the
 * cockpit's metal, a dark liner as its opening, and thin bars across it.
 */
using Duneshift.Content.Modelling;

namespace Duneshift.Content.Cars.Cockpits;

/// <summary>Makes air vents that face to the right (+x). They stand a little out of the dashboard.</summary>
internal static class AirVent
{
    private const float HalfBar = 0.0015f;

    public static MeshDraft Make(CockpitDesign design) => design.HasRoundVents ? Round(design.Metal) : Wide(design.Metal);

    private static MeshDraft Round(Finish frame)
    {
        const int segments = 20;
        var vent = new MeshDraft();
        vent.Lathe(segments, (0.041f, -0.03f, frame), (0.04f, 0.007f, frame), (0.035f, 0.009f, frame), (0.034f, 0, null));
        // The disc is slightly larger than the ring's inner edge of 0.034, so no slit shows
        // between them.
        vent.Disc(new Vector3(0.003f, 0, 0), Vector3.UnitX, 0.035f, segments, CarFinishes.Liner);
        AddBar(vent, 0, 0.034f, frame);
        // The outer bars are shorter because the circle narrows: at a height of 0.0155, their far
        // edge, a radius of 0.035 leaves 0.0314 to each side.
        foreach (var y in (ReadOnlySpan<float>)[-0.014f, 0.014f]) AddBar(vent, y, 0.031f, CarFinishes.Trim);
        return vent;
    }

    private static MeshDraft Wide(Finish frame)
    {
        const float border = 0.004f;
        var half = new Vector2(0.021f, 0.075f);
        var vent = new MeshDraft();
        vent.Box(new Vector3(-0.03f, -half.X - border, -half.Y - border), new Vector3(0.004f, half.X + border, half.Y + border), frame);
        // Stands 1 mm in front of the frame, so that it covers all but a 4 mm border.
        vent.Box(new Vector3(0, -half.X, -half.Y), new Vector3(0.005f, half.X, half.Y), CarFinishes.Liner);
        foreach (var y in (ReadOnlySpan<float>)[-0.007f, 0.007f]) AddBar(vent, y, half.Y, CarFinishes.Trim);
        return vent;
    }

    private static void AddBar(MeshDraft vent, float y, float halfLength, Finish finish) =>
        vent.Box(new Vector3(0.003f, y - HalfBar, -halfLength), new Vector3(0.008f, y + HalfBar, halfLength), finish);
}
