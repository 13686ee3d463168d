using Duneshift.Content.Modelling;
using static System.MathF;

namespace Duneshift.Content.Cars.Bodies;

/// <summary>Cuts a body's surface into paint, glass, lamps, openings and gaps.</summary>
internal sealed class BodyShell
{
    private const float GapHalfWidth = 0.0034f;

    /// <summary>Cars of the traffic are seen from farther away, where a gap of the true width would break into dashes.</summary>
    private const float PlainGapHalfWidth = 0.0052f;

    /// <summary>In soft corners the windscreen and the side window are equally near; this keeps a pillar between them.</summary>
    private const float PillarHalfWidth = 0.022f;

    private const float InnerSide = 0.55f;

    private const float ScreenBand = 0.028f;

    private readonly BodyShape m_Shape;
    private readonly Bodywork m_Body;
    private readonly Lamps m_Lamps;
    private readonly bool m_IsDetailed;
    private readonly List<(Solid Glass, Solid Surface)> m_Screens = [];

    /// <param name="isDetailed">Gaps, lamps with depth and clear glass, for a car that can be walked round.</param>
    public BodyShell(BodyShape shape, Bodywork body, bool isDetailed = true)
    {
        (m_Shape, m_Body, m_IsDetailed) = (shape, body, isDetailed);
        m_Lamps = new Lamps(shape, body);
        Shell = Shell.Cast(
            body.Inside, new Vector3(0, shape.Floor - 0.12f, body.Rear - 0.12f),
            new Vector3(shape.HalfWidth + 0.12f, shape.Height + 0.12f, body.Front + 0.12f),
            isDetailed || shape.BedFront != null ? new Vector3(0.036f, 0.026f, 0.06f) : new Vector3(0.06f, 0.045f, 0.09f),
            CarFinishes.Paint, isHalf: true);
        Shell.Relax(2);
        Shell.RefineBends(isDetailed ? 9 : 18, isDetailed ? 0.026f : 0.05f, isDetailed ? 2 : 1);
        Shell.Relax(1);
        if (isDetailed)
        {
            AlignTailEdge();
            AlignShoulder();
        }

        CutArches();
        // Its liner also keeps lamps and bumpers, which are cut through the whole tail, off the bed's inside.
        if (shape.BedFront is { } bed) Shell.Cut(p => body.Bed(p, bed) - 0.01f, CarFinishes.Trim, IsPaint);
        CutGlass();
        CutOpenings();
        if (isDetailed) m_Lamps.Cut(Shell);
        else m_Lamps.Paint(Shell);
        if (shape.HasCladding)
            Shell.Cut(
                p => MathF.Min(MathF.Max(MathF.Max(ToArch(p) - 0.055f, Depth(p) - 0.12f), 0.4f - p.X), p.Y - shape.Floor - 0.16f),
                CarFinishes.Trim, IsPaint);
        CutDoors();
        if (isDetailed)
        {
            CutGaps();
            Press();
        }
        else
        {
            FlattenScreens();
        }

        Shell.Remove(face => ToArchCut(Shell.Center(face)) < 0);
        if (isDetailed) m_Lamps.AddHousings(Shell);
    }

    /// <summary>The right half of the car.</summary>
    public Shell Shell { get; }

    /// <summary>Negative inside the front door with its window frame.</summary>
    public float FrontDoor(Vector3 p)
    {
        var bulge = p.Y - 0.6f;
        var panel = MathF.Max(p.Z - m_Shape.DoorFront - 0.2f * bulge * bulge, p.Y - m_Body.Belt(p.Z));
        var door = Blend.Max(Blend.Min(panel, SideGlass(p) - 0.03f, 0.02f), BPillar(p), 0.02f);
        return MathF.Max(Blend.Max(door, m_Shape.Floor + 0.12f - p.Y, 0.12f), InnerSide - 0.2f - p.X);
    }

    /// <summary>Whether the rear window opens with the boot.</summary>
    private bool HasTailgate => m_Shape.CabinEnd < 0.1f;

    private Finish Pane => m_IsDetailed ? CarFinishes.Glass : CarFinishes.DarkGlass;

    private static bool IsPaint(Finish finish) => finish == CarFinishes.Paint;

    /// <summary>How far inside the flank a point lies. What is seen from beside must not appear in an open bed, too.</summary>
    private float Depth(Vector3 p) => -m_Body.Side(p);

    private float ToArch(Vector3 p) =>
        m_Shape.CoversRearWheels && p.Z < 0 ? 1 : m_Body.ToWheel(p.Z, p.Y) - m_Body.ArchRadius;

    /// <summary>Negative where the body is open above a wheel. Low bonnets dip below the top of the arch on its inner side.</summary>
    private float ToArchCut(Vector3 p) => MathF.Max(ToArch(p), MathF.Max(m_Shape.ArchDepth - p.X, m_Body.Deck(p) + 0.03f));

    private float BPillar(Vector3 p) =>
        m_Shape.DoorBack - p.Z - (m_Shape.WindowEndSlope > 0 ? 0.12f : 0) * MathF.Max(0, p.Y - m_Shape.BeltFront);

    private float SideGlass(Vector3 p)
    {
        var shape = m_Shape;
        var glass = Blend.Max(m_Body.Roof(p) + 0.06f, m_Body.Windscreen(p) + shape.PillarA, 0.04f);
        glass = Blend.Max(glass, PillarHalfWidth + m_Body.Windscreen(p) - m_Body.CabinSide(p), 0.02f);
        glass = Blend.Max(glass, m_Body.Backlight(p) + shape.PillarC, 0.1f);
        glass = Blend.Max(glass, m_Body.Belt(p.Z) - p.Y, 0.035f);
        glass = Blend.Max(glass, shape.WindowEnd - p.Z + (p.Y - shape.BeltFront) * shape.WindowEndSlope, 0.1f);
        return MathF.Max(glass, MathF.Max(0.35f - p.X, -m_Body.CabinSide(p) - 0.05f));
    }

    /// <summary>Lets triangles run along the edge between boot and tail, where lamps would be reflected in dashes otherwise.</summary>
    private void AlignTailEdge()
    {
        foreach (var aside in (ReadOnlySpan<float>)[-0.5f, 0, 0.5f])
            Shell.Score(p => m_Body.Tail(p) - m_Body.Deck(p) + aside * m_Shape.TailEdge, p => p.Z - m_Body.Rear - 0.5f);
    }

    /// <summary>Likewise along the crease in the sides, where the horizon would be reflected as a torn line.</summary>
    private void AlignShoulder()
    {
        foreach (var above in (ReadOnlySpan<float>)[-0.02f, 0, 0.02f])
            Shell.Score(p => p.Y - m_Body.Shoulder(p.Z) - above, p => MathF.Max(InnerSide - p.X, Depth(p) - 0.05f));
    }

    private void CutArches()
    {
        Shell.RefineWithin(p => MathF.Max(Abs(ToArch(p)) - 0.02f, 0.42f - p.X), 0.045f, 2);
        Shell.Score(ToArchCut);
        Shell.Cut(p => p.Y - m_Shape.Floor - 0.045f, CarFinishes.Trim);
    }

    private void CutGlass()
    {
        var shape = m_Shape;
        if (m_IsDetailed) Shell.Cut(p => SideGlass(p) - 0.014f, CarFinishes.Gloss, IsPaint);
        Shell.Cut(SideGlass, Pane);
        foreach (var pillar in shape.Pillars)
            Shell.Groove(
                p => p.Z - pillar + (p.Y - shape.BeltFront) * (shape.WindowEndSlope > 0 ? 0.12f : 0),
                p => MathF.Max(0.35f - p.X, shape.BeltFront - 0.05f - p.Y), 0.033f, CarFinishes.Gloss, finish => finish == Pane);

        CutScreen(m_Body.Windscreen, p =>
        {
            var glass = Blend.Max(m_Body.CabinSide(p) + 0.035f, m_Body.Roof(p) + 0.015f, 0.1f);
            glass = Blend.Max(glass, PillarHalfWidth + m_Body.CabinSide(p) - m_Body.Windscreen(p), 0.02f);
            glass = Blend.Max(glass, m_Body.BeforeScreen(p), 0.05f);
            return MathF.Max(glass, MathF.Max(shape.RoofPeak + 0.1f - p.Z, Abs(m_Body.Windscreen(p) + 0.03f) - 0.09f));
        });
        CutScreen(m_Body.Backlight, p =>
        {
            var glass = Blend.Max(m_Body.CabinSide(p) + 0.085f, m_Body.Roof(p) + 0.05f, 0.12f);
            glass = Blend.Max(glass, shape.BootHeight + 0.03f - p.Y, 0.05f);
            return MathF.Max(glass, MathF.Max(p.Z - shape.RoofPeak + 0.3f, -m_Body.Backlight(p) - 0.06f));
        });
        if (shape.HasDarkRoof)
            Shell.Cut(p => MathF.Max(shape.BeltRear + 0.1f - p.Y, m_Body.CabinSide(p) + 0.05f), CarFinishes.Gloss, IsPaint);
    }

    /// <summary>Cuts a pane with the black band that hides where it is glued in.</summary>
    /// <param name="surface">The body's surface in which it lies.</param>
    private void CutScreen(Solid surface, Solid glass)
    {
        m_Screens.Add((glass, surface));
        if (!m_IsDetailed)
        {
            Shell.Cut(glass, Pane, IsPaint);
            return;
        }

        Shell.Cut(glass, CarFinishes.Band, IsPaint);
        Shell.Cut(p => glass(p) + ScreenBand, Pane, finish => finish == CarFinishes.Band);
    }

    private void CutOpenings()
    {
        if (m_IsDetailed)
        {
            // The corners of recesses would splinter in large triangles.
            foreach (var opening in (ReadOnlySpan<Solid?>)[Grille, Intake, CornerIntake, SideIntake])
                if (opening != null) Shell.RefineWithin(p => Abs(opening(p)) - 0.012f, 0.02f, 2);
        }

        if (Grille is { } grille)
        {
            Shell.Cut(p => grille(p) - 0.012f, CarFinishes.Gloss, IsPaint);
            Shell.Cut(grille, CarFinishes.Grille, finish => IsPaint(finish) || finish == CarFinishes.Gloss);
        }

        if (Intake is { } intake) Shell.Cut(intake, CarFinishes.Grille, IsPaint);
        if (m_Shape.Diffuser is { } diffuser)
        {
            var outline = new Outline(0.02f, diffuser);
            // A plain body has too few triangles for a corner in front of the wheel arch: the bumper ends there.
            var length = m_IsDetailed ? 0.42f : 0.7f;
            Shell.Cut(
                p => p.Z > m_Body.Rear + 0.9f ? 1 : MathF.Max(outline.Distance(p.X, p.Y), p.Z - m_Body.Rear - length),
                CarFinishes.Trim, IsPaint);
        }

        if (CornerIntake is { } corner) Shell.Cut(corner, CarFinishes.Grille, IsPaint);
        if (SideIntake is { } side) Shell.Cut(side, CarFinishes.Grille, IsPaint);
    }

    private Solid? Grille => m_Shape.Grille is { } corners ? Ahead(0.5f, new Outline(0.014f, corners), aroundCorner: false) : null;

    private Solid? Intake => m_Shape.Intake is { } corners ? AboveLip(Ahead(0.6f, new Outline(0.014f, corners), aroundCorner: false)) : null;

    private Solid? CornerIntake =>
        m_Shape.CornerIntake is { } corners ? AboveLip(Ahead(0.6f, new Outline(0.012f, corners), aroundCorner: true)) : null;

    private Solid? SideIntake
    {
        get
        {
            if (m_Shape.SideIntake is not { } corners) return null;
            var outline = new Outline(0.012f, corners);
            return p => MathF.Max(outline.Distance(p.Z, p.Y), InnerSide - p.X);
        }
    }

    /// <summary>An outline on the nose. It only applies to the given distance behind the front.</summary>
    private Solid Ahead(float reach, Outline outline, bool aroundCorner) => p =>
        p.Z < m_Body.Front - reach ? 1 : outline.Distance(aroundCorner ? p.X + m_Body.Front - p.Z : p.X, p.Y);

    private Solid AboveLip(Solid opening) => p => Blend.Max(opening(p), m_Shape.Floor + 0.112f - p.Y, 0.02f);

    private void CutDoors()
    {
        var sill = m_Shape.Floor + 0.12f;
        Groove(FrontDoor, m_IsDetailed ? p => InnerSide - 0.15f - p.X : p => MathF.Max(InnerSide - p.X, p.Y - m_Body.Belt(p.Z) + 0.012f));
        // The door opens together with its window frame, so its edge must run through that too.
        if (m_IsDetailed)
        {
            var edge = Even(FrontDoor);
            Shell.Cover(
                p => MathF.Max(Abs(edge(p)) - GapHalfWidth, InnerSide - 0.15f - p.X), CarFinishes.Gap,
                finish => !IsPaint(finish) && finish != CarFinishes.Seam);
        }

        if (m_Shape.RearDoorBack is { } end)
            Groove(p =>
            {
                var door = Blend.Max(-BPillar(p), end - p.Z, 0.05f);
                door = Blend.Max(door, sill - p.Y, 0.12f);
                return Blend.Max(door, m_Body.ArchRadius + 0.075f - m_Body.ToWheel(p.Z, p.Y), 0.1f);
            }, p => MathF.Max(InnerSide - p.X, p.Y - m_Body.Belt(p.Z) + 0.012f));
    }

    private void CutGaps()
    {
        var shape = m_Shape;
        // Bumpers begin where the lamps end.
        var lamp = shape.HeadLamp.MaxBy(corner => corner.Item1);
        Solid besideLamp = p => lamp.Item1 - 0.01f - (p.X + m_Body.Front - p.Z);
        Solid frontBumper = p => p.Y - lamp.Item2 - besideLamp(p) * 0.12f;
        Groove(
            p => Blend.Max(m_Body.Side(p) + 0.085f, m_Body.Nose(p) + 0.05f, 0.22f),
            p => MathF.Max(
                MathF.Max(shape.CowlPlace - 0.16f - p.Z, m_Body.Shoulder(p.Z) - 0.1f - p.Y),
                MathF.Max(m_Body.Cabin(p) < 0.02f ? 1 : -1, -MathF.Max(besideLamp(p) - 0.07f, frontBumper(p)))));
        if (HasTailgate)
            Groove(
                p =>
                {
                    var gate = MathF.Max(m_Body.Side(p) + 0.11f, m_Body.CabinSide(p) + 0.05f);
                    return Blend.Max(Blend.Max(gate, shape.RearPlate - 0.13f - p.Y, 0.12f), m_Body.Roof(p) + 0.025f, 0.1f);
                },
                p => p.Z - m_Body.Rear - 0.6f);
        else if (shape.BedFront == null)
            Groove(
                p => Blend.Max(m_Body.Side(p) + 0.11f, shape.RearPlate - 0.13f - p.Y, 0.12f),
                p => MathF.Max(p.Z - shape.BackPlace + 0.02f, m_Body.Cabin(p) < 0.015f ? 1 : -1));

        Groove(frontBumper, p => MathF.Max(besideLamp(p), MathF.Max(m_Body.FrontAxle - p.Z - 0.1f, 0.5f - p.X)));
        var bumper = shape.TailLamp.Min(corner => corner.Item2) - 0.06f;
        // Below high lamps the gap would pass over the wheel arch instead of ending there.
        var arch = shape.WheelRadius + m_Body.ArchRadius;
        if (bumper > arch + 0.03f) bumper = arch - 0.08f;
        Groove(
            p => p.Y - bumper,
            p => MathF.Max(0.95f - (p.X + p.Z - m_Body.Rear), MathF.Max(p.Z - m_Body.RearAxle + 0.1f, 0.5f - p.X)));
        Groove(
            p => Blend.Max(Abs(p.Z - m_Body.RearAxle - 0.18f) - 0.075f, Abs(p.Y - shape.ShoulderRear + 0.09f) - 0.07f, 0.07f),
            p => MathF.Max(0.5f - p.X, Depth(p) - 0.12f));
    }

    private void Groove(Solid line, Solid mask) =>
        Shell.Groove(Even(line), mask, m_IsDetailed ? GapHalfWidth : PlainGapHalfWidth, CarFinishes.Seam, IsPaint);

    /// <summary>
    /// Measures the distance from a line along the body's surface. Where a gap follows a soft corner, it would be many times as wide
    /// otherwise.
    /// </summary>
    private Solid Even(Solid line) => p =>
    {
        const float near = 0.05f;
        var distance = line(p);
        if (Abs(distance) > near) return distance;
        var (slope, normal) = (Shell.Slope(line, p), m_Body.Normal(p));
        return distance / MathF.Max(0.1f, (slope - normal * Vector3.Dot(slope, normal)).Length());
    };

    /// <summary>The few triangles of a plain body would show the soft edges around a pane or a tailgate as pleats across it.</summary>
    private void FlattenScreens()
    {
        Shell.RefreshNormals();
        foreach (var (glass, surface) in m_Screens) Shell.AlignNormals(p => glass(p) - ScreenBand, surface, ScreenBand);
        if (m_Shape.BedFront != null) Shell.AlignNormals(BedTailgate, p => -p.Z, ScreenBand);
    }

    /// <summary>Negative on the outside of a bed's tailgate, between the bumper and the upper edge.</summary>
    private float BedTailgate(Vector3 p)
    {
        var side = p.X - m_Shape.HalfWidth + m_Shape.TailCorner / 2;
        return MathF.Max(MathF.Max(m_Shape.RearPlate + 0.1f - p.Y, p.Y - m_Shape.BootHeight), MathF.Max(-m_Body.Tail(p) - ScreenBand, side));
    }

    private void Press()
    {
        var openings = new List<(Solid Opening, float Wall, Vector3 Way)>();
        if (Grille is { } grille) openings.Add((grille, 0.014f, new Vector3(0, 0, -0.028f)));
        if (Intake is { } intake) openings.Add((intake, 0.02f, new Vector3(0, 0, -0.05f)));
        if (CornerIntake is { } corner) openings.Add((corner, 0.02f, new Vector3(0, 0, -0.05f)));
        if (SideIntake is { } side) openings.Add((side, 0.03f, new Vector3(-0.06f, 0, 0)));
        foreach (var (opening, wall, _) in openings)
        {
            foreach (var inset in (ReadOnlySpan<float>)[wall / 2, wall]) Shell.Score(p => opening(p) + inset, p => opening(p) - 0.05f);
            Shell.Cover(
                p => MathF.Max(opening(p), -opening(p) - wall), CarFinishes.Liner,
                finish => finish == CarFinishes.Grille || finish == CarFinishes.Gloss);
        }

        Shell.SoftenNormals(0.09f);
        foreach (var (glass, surface) in m_Screens) Shell.AlignNormals(glass, surface, ScreenBand);
        foreach (var (opening, wall, way) in openings) Shell.Press(opening, wall, way);
    }
}
