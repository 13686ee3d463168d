/*
 * Builds the speedometer and the rev counter, and hands a third face to the centre stack. The
 * constructor does it all: it chooses the scales from the car's figures, draws three faces into
 * one DialPicture, sets that as the map of the shared m_Faces material, and only then builds the
 * objects. Add makes a gauge from a face, a rim and a separate needle, and Describe ties the
 * needle to the same scale as the drawn marks. Except in the Twin style, AddDisplay then shows the
 * speed in figures, for which both gauges must exist already.
 */
using Duneshift.Content.Modelling;
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using SkiaSharp;
using static System.MathF;

namespace Duneshift.Content.Cars.Cockpits;

/// <summary>The instruments before the driver.</summary>
internal sealed class GaugeCluster
{
    private const int Segments = 20;

    private readonly CabinSpace m_Space;
    private readonly Material m_Faces = new("Dials", "Unlit");
    private readonly Finish m_Face;

    public GaugeCluster(CockpitDesign design, CabinSpace space, CarFigures figures, SceneObject parent)
    {
        m_Space = space;
        m_Face = new Finish("dial", m_Faces);
        var accent = Accent(design.Accent);
        // On a fast car, more numbers would have to be too small to read.
        var speedStep = figures.TopSpeedKmh switch { < 195 => 40, < 280 => 60, _ => 100 };
        // A whole number of steps, so that the scale ends on a numbered mark: four steps of 60 end
        // at 240.
        var topSpeed = Ceiling(figures.MostSpeedKmh / speedStep) * speedStep;
        // Leaves room above the highest engine speed. 7000 gives 7.84, rounded up to 8, and the
        // red zone below starts at 6.8.
        var mostRpm = Ceiling(figures.MaxRpm * 1.12f / 1000);
        var redline = figures.MaxRpm / 1000 - 0.2f;
        var isRing = design.Gauges == GaugeStyle.Display;
        // Three cells, for the three faces that follow. The bitmap is only needed until the
        // texture is made, so it goes when the constructor ends.
        using var picture = new DialPicture(3);
        // No unit, since the player can choose it.
        var speed = picture.Add(topSpeed, speedStep, unit: "", float.MaxValue, accent, isRing);
        var rpm = picture.Add(mostRpm, 1, "x1000 r/min", redline, accent, isRing);
        // The third cell holds either a small dial from 0 to 10, red from 8.5, or the map. Both
        // return the same kind of range, so the centre stack gets one value in either case.
        var display = design.Center == CenterStyle.Pods ? picture.Add(10, 5, unit: "", 8.5f, accent) : picture.AddMap(accent);
        m_Faces.Set("ColorMap", picture.Finish("Dials")).Set("Color", new Vector4(0.75f, 0.75f, 0.75f, 1));

        Speedometer = Add("Speedometer", parent, design.Dials[0], speed);
        RevCounter = Add("RevCounter", parent, design.Dials[1], rpm);
        Describe(Speedometer, topSpeed);
        // The face counts in thousands, but the needle is driven by the full value, so a last mark
        // of 8 becomes 8000.
        Describe(RevCounter, mostRpm * 1000);
        new CenterStack(design, space).Build(parent, m_Face, display);
        if (design.Gauges != GaugeStyle.Twin) AddDisplay(parent, design.Gauges == GaugeStyle.Racing ? RevCounter : Speedometer, design);
    }

    public SceneObject Speedometer { get; }

    public SceneObject RevCounter { get; }

    /// <summary>Adds the face of a dial.</summary>
    /// <param name="picture">Its part of the picture with all faces.</param>
    public static void AddFace(MeshDraft draft, Vector3 middle, float radius, Finish finish, (float From, float To) picture)
    {
        // A fan of triangles around the middle. With a share of 0, Corner returns the middle
        // itself, whatever the segment.
        for (var i = 0; i < Segments; i++) draft.Add(Corner(0, 0), Corner(i, 1), Corner(i + 1, 1), finish);

        Vertex Corner(int segment, float share)
        {
            // Clockwise from the top, the same sense as the angles in DialPicture. For the cell
            // from 1/3 to 2/3, the middle reads the picture at 1/2 and the right edge at 2/3, so
            // the face shows the circle that just fits the cell.
            var (sin, cos) = SinCos(segment * Tau / Segments);
            return new Vertex(middle + new Vector3(sin, cos, 0) * radius * share, -Vector3.UnitZ, new Vector2(
                picture.From + (picture.To - picture.From) * (0.5f + sin * share * 0.5f), 0.5f - cos * share * 0.5f));
        }
    }

    /// <summary>
    /// Picks a colour for painting, as the picture needs plain colours and not finishes. A finish
    /// that isn't listed gets orange.
    /// </summary>
    private static SKColor Accent(Finish finish) =>
        finish == CarFinishes.Cyan || finish == CarFinishes.NightLight ? new SKColor(70, 200, 225)
        : finish == CarFinishes.Yellow ? new SKColor(245, 200, 60)
        : finish == CarFinishes.Copper ? new SKColor(225, 150, 95)
        : finish == CarFinishes.RedLeather ? new SKColor(225, 60, 50)
        : finish == CarFinishes.Aluminium ? new SKColor(170, 176, 182) : new SKColor(240, 120, 50);

    /// <summary>
    /// Pairs 0 with the start angle and the last value with the end angle, the ones the marks were
    /// drawn with, or the needle would point beside its numbers. The gauge must already have its
    /// Needle, since the result of Find isn't checked.
    /// </summary>
    private static void Describe(SceneObject gauge, float last) => gauge.Describe("Indicator", new
    {
        ValueIntervals = new[] { 0, last },
        AngleIntervals = new[] { DialPicture.StartAngle, DialPicture.EndAngle },
        Needle = gauge.Find("Needle")!.PathFrom(gauge.Root),
    });

    private SceneObject Add(string name, SceneObject parent, (float X, float Radius) dial, (float From, float To) picture)
    {
        var (x, radius) = dial;
        var gauge = new SceneObject(name, parent)
        {
            LocalPosition = m_Space.Dials + new Vector3(x, 0, 0), LocalRotation = Maths.Euler(14, 0, 0),
        };
        // Face and rim become one mesh, as neither moves. The rim rises 0.006 towards the driver,
        // who is on the negative z side.
        var face = new MeshDraft();
        AddFace(face, Vector3.Zero, radius, m_Face, picture);
        var rim = new MeshDraft();
        for (var i = 0; i < Segments; i++)
            rim.Add(Rim(i, 1, 0), Rim(i + 1, 1, 0), Rim(i + 1, 1.06f, -0.006f), Rim(i, 1.06f, -0.006f), CarFinishes.Chrome);
        face.Add(rim, Matrix4x4.Identity);
        face.Place("Face", gauge);

        // An object of its own, so that it can turn while the face stays. It lies just in front of
        // the face, and the disc lies a little further forward to cover the pivot.
        var needle = new MeshDraft();
        needle.Box(new Vector3(-0.0012f, -radius * 0.16f, -0.0035f), new Vector3(0.0012f, radius * 0.86f, -0.0022f), CarFinishes.LitOrange);
        needle.Disc(new Vector3(0, 0, -0.004f), -Vector3.UnitZ, radius * 0.13f, 10, CarFinishes.Gloss);
        needle.Place("Needle", gauge);
        return gauge;

        Vertex Rim(int segment, float share, float z)
        {
            var (sin, cos) = SinCos(segment * Tau / Segments);
            return new Vertex(new Vector3(sin * radius * share, cos * radius * share, z), Vector3.Normalize(new Vector3(-sin, -cos, -1)));
        }
    }

    /// <summary>The speed in figures.</summary>
    private void AddDisplay(SceneObject parent, SceneObject within, CockpitDesign design)
    {
        var isRacing = design.Gauges == GaugeStyle.Racing;
        var display = new SceneObject("Display", parent)
        {
            LocalPosition = within.LocalPosition
                + Vector3.Transform(new Vector3(isRacing ? 0 : 0.072f, isRacing ? -0.02f : 0, -0.004f), within.LocalRotation),
            LocalRotation = within.LocalRotation,
        };
        if (!isRacing)
        {
            // The figures stand between the dials, where a pale dashboard would hide them.
            var pane = new MeshDraft();
            // Lies behind the figures, at a positive z, so that it backs them without covering
            // them.
            pane.Box(new Vector3(-0.04f, -0.021f, 0.005f), new Vector3(0.04f, 0.021f, 0.006f), CarFinishes.Gloss);
            pane.Place("Pane", display);
        }

        var label = new SceneObject("Label", display);
        label.Add<WorldText>(text => (text.Height, text.Glows, text.Text) = (isRacing ? 0.024f : 0.021f, true, "0"));
        display.Describe("IndicatorLcd", new { Label = label.PathFrom(parent.Root), ValueSupplier = Speedometer.PathFrom(parent.Root) });
    }
}
