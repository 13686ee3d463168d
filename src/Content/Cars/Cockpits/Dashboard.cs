using Duneshift.Content.Modelling;
using static System.MathF;

namespace Duneshift.Content.Cars.Cockpits;

/// <summary>The dashboard: a pad, a band below it, a lower part, and a hood above the gauges, cut to fit the body.</summary>
internal sealed class Dashboard(CockpitDesign design, CabinSpace space)
{
    private static readonly float[] m_VentPlaces = [-0.74f, 0.25f, 0.7f];

    public void AddTo(MeshDraft draft, int triangles, bool isDetailed)
    {
        var shape = space.Shape;
        var shell = Shell.Cast(
            Shape, new Vector3(-shape.HalfWidth, 0.33f, space.Edge - 0.2f),
            new Vector3(shape.HalfWidth, space.Top + 0.15f, shape.CowlPlace + 0.38f), new Vector3(isDetailed ? 0.013f : 0.02f), design.Pad);
        shell.Relax(2);
        if (isDetailed) shell.RefineBends(20, 0.007f, 1);
        Cover(shell, isDetailed);

        Simplifier.Reduce(shell, triangles);
        draft.Add(shell, wanted: face => !IsHidden(shell.Center(face)));
        if (!isDetailed) return;
        var vent = AirVent.Make(design);
        foreach (var x in m_VentPlaces) draft.Add(vent, VentPlace(x));
    }

    /// <summary>Negative in the hollow below the hood that holds the gauges.</summary>
    public float Hollow(Vector3 p)
    {
        var from = p - new Vector3(CabinSpace.DriverX, space.Top - 0.03f, space.Edge - 0.06f);
        // The front edge of a thicker hood would hide the upper figures.
        var roof = design.HoodStyle switch { HoodStyle.Box => 0.034f, HoodStyle.Arch => 0.03f, _ => 0.045f };
        var hollow = OverDials(from, new Vector3(design.Hood.X - 0.042f, design.Hood.Y - roof, 0.3f), 0.019f, 0.07f);
        return Blend.Max(hollow, p.Z - space.Edge - 0.045f, 0.01f);
    }

    /// <summary>Whether a place faces the bulkhead, where it can't be seen.</summary>
    private bool IsHidden(Vector3 center) => center.Z > space.Edge + 0.155f && center.Y < space.Top - 0.1f;

    private float Shape(Vector3 p)
    {
        var shape = space.Shape;
        var aside = Abs(p.X);
        var edge = space.Edge - design.Wrap * Blend.Step(0.35f, 0.85f, aside)
            - design.DriverTurn * Blend.Step(-0.05f, 0.12f, p.X) * Blend.Step(0.42f, 0.2f, p.X);
        var top = space.Top + (shape.CowlHeight + 0.01f - space.Top) * Blend.Step(space.Edge + 0.16f, shape.CowlPlace + 0.04f, p.Z);
        // Below the bonnet it rises up to the skin, or the road would shine through between the two.
        top += 0.05f * Blend.Step(-0.01f, 0.03f, space.Body.BeforeScreen(p));
        var pad = Blend.Max(Blend.Max(p.Y - top, edge - p.Z, 0.06f), top - 0.115f - p.Y, 0.05f);
        var band = Blend.Max(p.Y - top + 0.08f, edge + 0.035f - p.Z, 0.02f);
        band = Blend.Max(Blend.Max(band, top - 0.2f - p.Y, 0.04f), p.Z - space.Edge - 0.2f, 0.02f);
        var lower = Blend.Max(p.Y - top + 0.185f, edge + 0.01f + (top - 0.2f - p.Y) * 0.42f - p.Z, 0.05f);
        lower = Blend.Max(Blend.Max(lower, 0.38f - p.Y, 0.04f), p.Z - space.Edge - 0.16f, 0.02f);
        var all = Blend.Min(pad, Blend.Min(band, lower, 0.03f), 0.03f);
        all = Blend.Min(all, Hood(p), 0.03f);
        all = Blend.Max(all, -Hollow(p), 0.035f);
        // In low cars it reaches as far forward as the wheels.
        all = MathF.Max(all, MathF.Min(space.Body.ArchRadius + 0.01f - space.Body.ToWheel(p.Z, p.Y), aside - shape.ArchDepth + 0.03f));
        return MathF.Max(MathF.Max(all, p.Z - shape.CowlPlace - 0.34f), space.WithinShell(p, 0.012f));
    }

    private float Hood(Vector3 p)
    {
        var from = p - new Vector3(CabinSpace.DriverX, space.Top - 0.035f, space.Edge + 0.05f);
        // Round hoods reach further back, or their edges would be as thin as paper.
        if (design.HoodStyle != HoodStyle.Box) from.Z += 0.09f;
        var hood = OverDials(from, new Vector3(design.Hood, 0.21f), 0.044f, 0.11f);
        return Blend.Max(hood, space.Edge - 0.075f - (space.Top + 0.05f - p.Y) * 0.35f - p.Z, 0.018f);
    }

    /// <summary>About the distance to the hood's form with the given half size.</summary>
    /// <param name="around">How far a hood over one dial reaches beyond it.</param>
    private float OverDials(Vector3 from, Vector3 half, float around, float scale)
    {
        if (design.HoodStyle == HoodStyle.Pods)
        {
            var nearest = float.MaxValue;
            foreach (var (x, radius) in design.Dials)
            {
                var size = radius + around;
                var pod = (new Vector3((from.X - x) / size, (from.Y - 0.01f) / size, from.Z / half.Z).Length() - 1) * scale;
                nearest = Blend.Min(nearest, pod, 0.02f);
            }

            return nearest;
        }

        var (across, up) = (Abs(from.X / half.X), Abs(from.Y / half.Y));
        var sharpness = design.HoodStyle == HoodStyle.Box ? 5 : 2;
        return (new Vector2(Pow(Pow(across, sharpness) + Pow(up, sharpness), 1f / sharpness), from.Z / half.Z).Length() - 1) * scale;
    }

    private void Cover(Shell shell, bool isDetailed)
    {
        var top = space.Top;
        bool IsPad(Finish finish) => finish == design.Pad;
        // The hood covers the band in front of the driver.
        float BesideHood(Vector3 p) => design.Hood.X + 0.013f - Abs(p.X - CabinSpace.DriverX);
        shell.Cut(p => p.Y - top + 0.205f, design.Lower, IsPad);
        shell.Cut(
            p => MathF.Max(MathF.Max(top - 0.165f - p.Y, p.Y - top + 0.122f), MathF.Max(p.Z - space.Edge - 0.1f, BesideHood(p))),
            design.Band, IsPad);
        // From outside the car, thin lines would break into dashes.
        if (!isDetailed) return;
        // The lid of the glove box.
        shell.Groove(
            p => Blend.Max(Abs(p.X - 0.42f) - 0.2f, Abs(p.Y - top + 0.31f) - 0.07f, 0.03f), p => p.Z - space.Edge - 0.14f, 0.0025f,
            CarFinishes.Trim);
        shell.Groove(p => p.Y - top + 0.122f, p => MathF.Max(p.Z - space.Edge - 0.1f, BesideHood(p)), 0.0025f, design.Accent);
    }

    /// <summary>Where a vent stands on the surface, with its front along the x axis.</summary>
    private Matrix4x4 VentPlace(float x)
    {
        var place = new Vector3(x, space.Top - (design.HasRoundVents ? 0.078f : 0.083f), space.Edge - 0.15f);
        while (Shape(place) > 0 && place.Z < space.Edge + 0.1f) place.Z += 0.002f;
        var outwards = Vector3.Normalize(Shell.Slope(Shape, place));
        var across = Vector3.Normalize(Vector3.Cross(outwards, Vector3.UnitY));
        var up = Vector3.Cross(across, outwards);
        return new Matrix4x4(
            outwards.X, outwards.Y, outwards.Z, 0, up.X, up.Y, up.Z, 0, across.X, across.Y, across.Z, 0, place.X, place.Y, place.Z, 1);
    }
}
