using Duneshift.Content.Modelling;
using static System.MathF;

namespace Duneshift.Content.Cars.Bodies;

/// <summary>
/// A car body as a solid: the space between a few large, slightly curved surfaces (sides, deck, nose, tail, screens and roof)
/// that meet in soft edges.
/// </summary>
internal sealed class Bodywork
{
    private readonly BodyShape m_Shape;
    private readonly Curve m_Plan;
    private readonly Curve m_Shoulder;
    private readonly Curve m_Deck;
    private readonly Curve m_DeckEdge;
    private readonly Curve m_Roof;
    private readonly Curve m_Nose;
    private readonly Curve m_Tail;
    private readonly Curve m_Floor;
    private readonly Curve m_CabinTaper;
    private readonly Curve m_ScreenFoot;
    private readonly (float Sin, float Cos) m_Screen;
    private readonly (float Sin, float Cos) m_Back;
    private readonly float m_Tumblehome;
    private readonly float m_FrontFender;
    private readonly float m_RearFender;

    public Bodywork(BodyShape shape)
    {
        m_Shape = shape;
        FrontAxle = shape.Wheelbase / 2;
        RearAxle = -FrontAxle;
        Front = FrontAxle + shape.FrontOverhang;
        Rear = (shape.LoadEnd == null ? RearAxle : FrontAxle) - shape.RearOverhang;
        ArchRadius = shape.WheelRadius + shape.ArchGap;
        m_Screen = SinCos(shape.ScreenAngle * PI / 180);
        m_Back = SinCos(shape.BackAngle * PI / 180);
        m_Tumblehome = Tan(shape.Tumblehome * PI / 180);

        var width = shape.HalfWidth;
        m_Plan = new Curve(0.9f,
            (Rear, width - shape.TailTaper), (RearAxle - 0.1f, width), (FrontAxle - 0.1f, width), (Front, width - shape.NoseTaper));
        m_Shoulder = new Curve(0.7f,
            (Rear, shape.ShoulderRear + 0.01f), (RearAxle, shape.ShoulderRear), (FrontAxle, shape.ShoulderFront),
            (Front, shape.ShoulderFront - 0.05f));
        m_Deck = new Curve(0.16f,
            (Rear, shape.TailHeight + shape.TailLip), (Rear + 0.1f, shape.TailHeight + shape.TailLip / 2),
            (Rear + 0.28f, shape.TailHeight), (shape.BootPlace, shape.BootHeight),
            (shape.BootPlace + 0.25f, shape.BeltRear + 0.01f), (shape.CowlPlace - 0.25f, shape.BeltFront),
            (shape.CowlPlace, shape.CowlHeight),
            ((shape.CowlPlace + Front) / 2, (shape.CowlHeight + shape.NoseHeight) / 2 + shape.BonnetDome),
            (Front - 0.06f, shape.NoseHeight), (Front, shape.NoseHeight - 0.02f));
        m_DeckEdge = new Curve(0.35f,
            (Rear, shape.TailEdge), (shape.BackPlace, shape.DeckEdge * 0.7f), (shape.CowlPlace, shape.DeckEdge * 0.7f),
            (FrontAxle + 0.1f, shape.DeckEdge), (Front - 0.25f, shape.DeckEdge * 0.9f), (Front, shape.NoseEdge));
        m_Roof = new Curve(0.5f,
            (shape.RoofPeak - 1.3f, shape.Height - shape.RoofDropRear * 1.5f),
            (shape.RoofPeak - 0.65f, shape.Height - shape.RoofDropRear * 0.42f), (shape.RoofPeak, shape.Height + 0.004f),
            (shape.RoofPeak + 0.6f, shape.Height - shape.RoofDropFront), (shape.RoofPeak + 1.2f, shape.Height - shape.RoofDropFront * 3));
        m_Nose = new Curve(0.09f, shape.Nose);
        m_Tail = new Curve(0.05f, shape.Tail);
        m_Floor = new Curve(0.3f,
            (Rear, shape.Floor + 0.1f), (RearAxle - 0.3f, shape.Floor + 0.02f), (RearAxle, shape.Floor), (FrontAxle, shape.Floor),
            (Front, shape.Floor + 0.03f));
        m_CabinTaper = new Curve(0.8f,
            (shape.BackPlace - 0.1f, shape.CabinTaperRear), (shape.RoofPeak - 0.5f, 0.01f), (shape.RoofPeak + 0.2f, 0),
            (shape.CowlPlace + 0.2f, shape.CabinTaperFront));
        m_FrontFender = FenderRise(FrontAxle);
        m_RearFender = shape.CoversRearWheels || shape.LoadEnd != null ? 0 : FenderRise(RearAxle);
        // Bulges and wings meet the flat windscreen in long zigzags, which this smooths.
        m_ScreenFoot = new Curve(0.3f, [.. Enumerable.Range(-8, 17).Select(i => i * 0.085f * width).Select(x => (x, DeckAtScreen(x)))]);
    }

    public float FrontAxle { get; }

    public float RearAxle { get; }

    public float Front { get; }

    public float Rear { get; }

    /// <summary>The rear end of the whole vehicle, with its load.</summary>
    public float End => m_Shape.LoadEnd ?? Rear;

    public float ArchRadius { get; }

    /// <summary>The whole body without wheel arches, which are cut out of its surface later.</summary>
    public float Inside(Vector3 p)
    {
        var body = Blend.Min(Tub(p), Cabin(p), 0.07f);
        return m_Shape.BedFront is { } front ? Blend.Max(body, -Bed(p, front), 0.025f) : body;
    }

    /// <summary>Negative in the open bed behind the cabin.</summary>
    public float Bed(Vector3 p, float front)
    {
        var shape = m_Shape;
        var back = Rear + 0.15f;
        var bed = Shapes.Box(
            p - new Vector3(0, shape.BeltFront + 0.3f, (front + back) / 2),
            new Vector3(shape.HalfWidth - 0.14f, 0.3f + shape.BedDepth, (front - back) / 2), 0.05f);
        var wheelhouse = Shapes.Box(
            new Vector3(Abs(p.X) - shape.HalfWidth, p.Y - 0.4f, p.Z - RearAxle),
            new Vector3(0.42f, shape.WheelRadius + ArchRadius - 0.35f, ArchRadius + 0.06f), 0.06f);
        return Blend.Max(bed, -wheelhouse, 0.04f);
    }

    /// <summary>
    /// Where the front plate's middle hangs. A slanted surface would hide an edge of a plate that only touches it in the middle.
    /// </summary>
    public Vector3 FrontPlate =>
        new(0, m_Shape.FrontPlate, AcrossPlate(0, m_Shape.FrontPlate).Max(at => OnNose(at.X, at.Y).Z));

    public Vector3 RearPlate => new(
        m_Shape.RearPlateAside, m_Shape.RearPlate,
        m_Shape.LoadEnd ?? AcrossPlate(m_Shape.RearPlateAside, m_Shape.RearPlate).Min(at => OnTail(at.X, at.Y).Z));

    public float Shoulder(float z) => m_Shoulder[z];

    /// <summary>Half the body's width at a length and height.</summary>
    public float Width(float z, float y)
    {
        var shape = m_Shape;
        var shoulder = m_Shoulder[z];
        var above = y - shoulder;
        var width = m_Plan[z] - shape.ShoulderLean * Blend.Positive(above, shape.ShoulderSharpness);

        var low = MathF.Max(0, -above - 0.1f) / (shoulder - shape.Floor);
        width -= shape.SillTuck * low * low;

        // Below the crease the side curves in and out again, which makes the crease look crisp.
        var below = Blend.Positive(-above, shape.ShoulderSharpness) / 0.15f;
        var undercut = 0.35f + 0.65f * Blend.Step(FrontAxle - 0.2f, RearAxle + 0.6f, z);
        width -= shape.Undercut * undercut * below * Exp(1 - below);

        var sill = (y - shape.Floor - 0.2f - 0.05f * Blend.Step(FrontAxle, RearAxle, z)) / 0.085f;
        width += shape.SillLight * Exp(-sill * sill)
            * Blend.Step(FrontAxle - 0.1f, FrontAxle - 0.7f, z) * Blend.Step(RearAxle + 0.1f, RearAxle + 0.7f, z);

        var toArch = ToWheel(z, y) - ArchRadius;
        return width + shape.ArchFlare * Blend.Step(0.17f, -0.02f, toArch) * Blend.Step(shape.Floor - 0.1f, shape.Floor + 0.12f, y);
    }

    /// <summary>Distance to the centre of the nearest wheel, seen from the side.</summary>
    public float ToWheel(float z, float y)
    {
        var along = MathF.Min(Abs(z - FrontAxle), Abs(z - RearAxle));
        var up = y - m_Shape.WheelRadius;
        return Sqrt(along * along + up * up);
    }

    public float Side(Vector3 p) => Abs(p.X) - Width(p.Z, p.Y);

    public float Nose(Vector3 p) => p.Z - Front + m_Nose[p.Y] + m_Shape.NoseBow * Pow(Abs(p.X) / m_Shape.HalfWidth, 2.4f);

    public float Tail(Vector3 p) => Rear + m_Tail[p.Y] + m_Shape.TailBow * Pow(Abs(p.X) / m_Shape.HalfWidth, 2.4f) - p.Z;

    /// <summary>Bonnet, belt line and boot lid in one surface.</summary>
    public float Deck(Vector3 p)
    {
        var shape = m_Shape;
        var across = p.X / shape.HalfWidth;
        var crown = shape.BootCrown + (shape.BonnetCrown - shape.BootCrown) * Blend.Step(-0.5f, 0.8f, p.Z);
        var height = m_Deck[p.Z];
        if (p.Z > shape.CowlPlace - 0.3f)
        {
            var forward = Blend.Step(shape.CowlPlace - 0.2f, Front, p.Z);
            var ridge = 0.66f - 0.26f * forward;
            var fade = Blend.Step(Front - 0.02f, Front - 0.5f, p.Z);
            height += shape.BonnetRidge * Blend.Step(ridge + 0.11f, ridge - 0.09f, Abs(p.X)) * fade;
            height += shape.BonnetBulge * Blend.Step(0.37f - 0.1f * forward, 0.17f - 0.06f * forward, Abs(p.X)) * fade;
        }

        var beside = Blend.Step(0.42f, 0.8f, Abs(across));
        height += beside * (m_FrontFender * OverWheel(p.Z - FrontAxle) + m_RearFender * OverWheel(p.Z - RearAxle));
        return p.Y - height + crown * across * across;
    }

    /// <summary>Positive in front of the line where the windscreen's glass ends.</summary>
    public float BeforeScreen(Vector3 p) => (p.Z - m_ScreenFoot[p.X]) * m_Screen.Sin;

    public float Windscreen(Vector3 p) =>
        (p.Z - m_Shape.CowlPlace - 0.05f + m_Shape.ScreenBow * p.X * p.X) * m_Screen.Sin + (p.Y - m_Shape.CowlHeight) * m_Screen.Cos;

    public float Backlight(Vector3 p) =>
        -(p.Z - m_Shape.BackPlace - m_Shape.BackBow * p.X * p.X) * m_Back.Sin + (p.Y - m_Shape.BootHeight) * m_Back.Cos;

    public float Roof(Vector3 p) => p.Y - m_Roof[p.Z] + m_Shape.RoofCrown * p.X * p.X;

    public float CabinSide(Vector3 p)
    {
        var above = p.Y - m_Shape.BeltFront;
        var width = m_Shape.HalfWidth - m_Shape.CabinInset - m_CabinTaper[p.Z] - m_Tumblehome * above - 0.1f * above * above;
        return (Abs(p.X) - width) * 0.93f;
    }

    public float Cabin(Vector3 p)
    {
        var shape = m_Shape;
        var cabin = Blend.Max(Windscreen(p), Roof(p), shape.ScreenEdge);
        cabin = Blend.Max(cabin, Backlight(p), shape.ScreenEdge);
        cabin = Blend.Max(cabin, CabinSide(p), 0.1f + (shape.RoofEdge - 0.1f) * Blend.Step(shape.BeltFront - 0.15f, shape.Height, p.Y));

        // Without these limits, the cabin's surfaces would continue below the boot and out of the tail.
        var end = Rear + shape.CabinEnd - p.Z;
        if (shape.CabinEnd < 0.1f)
        {
            cabin = Blend.Max(MathF.Max(cabin, end), Tail(p) + 0.004f, 0.05f);
            // Below the shoulder its corner would stick out of the rounder one of the body.
            var corner = Blend.Max(Side(p), Tail(p), shape.TailCorner) + 0.006f;
            cabin = Blend.Max(cabin, corner - 1.5f * Blend.Positive(p.Y - shape.ShoulderRear + 0.02f, 0.06f), 0.03f);
        }
        // A boot that the cabin still rises above here needs a soft transition, not a step.
        else cabin = Blend.Max(cabin, end, 0.3f);
        return Blend.Max(cabin, shape.BeltFront - 0.16f - p.Y, 0.05f);
    }

    /// <summary>The belt line, along which the side windows begin.</summary>
    public float Belt(float z) =>
        m_Shape.BeltFront + (m_Shape.BeltRear - m_Shape.BeltFront) * Blend.Step(m_Shape.DoorFront, m_Shape.WindowEnd, z) + 0.022f;

    /// <summary>The point on the side at a length and height.</summary>
    public Vector3 OnSide(float z, float y) => Along(new Vector3(m_Shape.HalfWidth + 0.2f, y, z), new Vector3(0.2f, y, z));

    public Vector3 OnNose(float x, float y) => Along(new Vector3(x, y, Front + 0.2f), new Vector3(x, y, 0));

    public Vector3 OnTail(float x, float y) => Along(new Vector3(x, y, Rear - 0.2f), new Vector3(x, y, 0));

    public Vector3 OnTop(float x, float z) => Along(new Vector3(x, 4, z), new Vector3(x, 0.4f, z));

    /// <summary>The place on the windscreen's lower edge where a resting wiper lies.</summary>
    public Vector3 WiperRest(float x)
    {
        var height = m_Shape.CowlHeight + 0.025f;
        var place = OnNose(x, height);
        // Wings may rise above the lower corners of the windscreen.
        while (Windscreen(place) > 0.015f && height < m_Shape.Height) place = OnNose(x, height += 0.002f);
        return place;
    }

    public Vector3 Normal(Vector3 p) => Vector3.Normalize(Shell.Slope(Inside, p));

    /// <summary>The first point of the body on a line from outside.</summary>
    public Vector3 Along(Vector3 from, Vector3 to)
    {
        const int steps = 60;
        var outside = from;
        for (var i = 1; i <= steps; i++)
        {
            var next = Vector3.Lerp(from, to, i / (float)steps);
            if (Inside(next) >= 0)
            {
                outside = next;
                continue;
            }

            for (var half = 0; half < 14; half++)
            {
                var middle = (outside + next) / 2;
                if (Inside(middle) < 0) next = middle;
                else outside = middle;
            }

            return next;
        }

        return to;
    }

    private static IEnumerable<Vector2> AcrossPlate(float x, float y) =>
        from across in (float[])[-1, 0, 1]
        from up in (float[])[-1, 0, 1]
        select new Vector2(x, y) + PlateModel.Half * new Vector2(across, up);

    /// <summary>How far the body must rise above a wheel to leave some metal over its arch.</summary>
    private float FenderRise(float axle)
    {
        const float metal = 0.075f;
        var deck = m_Deck[axle] - (axle > 0 ? m_Shape.BonnetCrown : m_Shape.BootCrown) * 0.8f;
        return MathF.Max(0, m_Shape.WheelRadius + ArchRadius + metal - deck);
    }

    /// <summary>How far forward the windscreen comes down to the deck.</summary>
    private float DeckAtScreen(float x)
    {
        var foot = new Vector3(x, m_Shape.CowlHeight, m_Shape.CowlPlace);
        for (var i = 0; i < 12; i++)
        {
            foot.Z -= Windscreen(foot) / m_Screen.Sin * 0.6f;
            foot.Y += 0.014f - Deck(foot);
        }

        return foot.Z;
    }

    private float OverWheel(float away) => Blend.Step(ArchRadius + 0.42f, 0.06f, Abs(away));

    private float Tub(Vector3 p)
    {
        // Cut the deck last, to keep the edges of bonnet and boot crisp.
        var tub = Blend.Max(Side(p), Nose(p), m_Shape.NoseCorner);
        tub = Blend.Max(tub, Tail(p), m_Shape.TailCorner);
        tub = Blend.Max(tub, Deck(p), m_DeckEdge[p.Z]);
        return Blend.Max(tub, m_Floor[p.Z] - p.Y, 0.1f);
    }
}
