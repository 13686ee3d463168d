/*
 * Builds a helmet as a scene object from its number. Make takes a design from the table, paints
 * its picture, and wraps that in a shell material beside materials for the edge and the visor. It
 * then turns the solid of the design's shape into a mesh, cuts the edge and visor areas out of it,
 * thins it and places it in the object. The methods after Make are painters that the designs call;
 * they draw in the coordinates of HelmetPaint, with the ear at 0, the front at positive x and y
 * upwards.
 */
using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using SkiaSharp;

namespace Duneshift.Content.Driver.Wardrobe;

/// <summary>The helmets by their number in the catalogue.</summary>
internal static class Helmets
{
    /// <summary>
    /// Has to stay above m_Designs: static fields are set in the order they are written, and the
    /// designs copy this value while the table is built. Further down, it would still be zero then.
    /// </summary>
    private static readonly Vector3 m_Smoke = new(0.012f, 0.013f, 0.016f);

    /// <summary>
    /// The position of a design is its id, which also goes into the names of its materials and its
    /// object. The paint is a function, so a picture is made only when Make needs it.
    /// </summary>
    private static readonly HelmetDesign[] m_Designs =
    [
        new(HelmetShape.OpenFace, () => new HelmetPaint("#e9e8e3").Draw(Scratches), m_Smoke) { Roughness = 0.5f, Coat = 0.4f },
        new(HelmetShape.Racing, () => new HelmetPaint("#c22a25").Crest("#f1ede4", 0.05f, 0.12f).Below("#8d1c19", -0.45f, 0.10f), m_Smoke),
        new(HelmetShape.Racing, BlueHour, new(0.10f, 0.05f, 0.02f)),
        new(HelmetShape.Classic, () => new HelmetPaint("#eee3c8").Draw(Airmail).Draw(Stamp), m_Smoke) { Roughness = 0.45f },
        new(HelmetShape.Classic, () => new HelmetPaint("#efb31f").Draw(Honeycomb).Below("#1d1c1a", -0.52f), m_Smoke),
        new(HelmetShape.Racing, () => new HelmetPaint("#efece5").Draw(Spiral), m_Smoke) { EdgeGlow = new(1.6f, 1.3f, 0.7f) },
        new(HelmetShape.Rally, () => new HelmetPaint("#c9a367").Crest("#7b5a33", 0, 0.10f).Draw(Teeth), new(0.20f, 0.11f, 0.02f))
        {
            Roughness = 0.55f, Coat = 0.3f,
        },
        new(HelmetShape.Classic, () => new HelmetPaint("#d98a5b").Draw(Rivets), m_Smoke) { Roughness = 0.32f, Metal = 0.9f, Coat = 0.2f },
        new(HelmetShape.Bubble, () => new HelmetPaint("#16171a").Band("#2fd6d0", 0.16f, 0.022f, 0.10f), m_Smoke)
        {
            Roughness = 0.75f, Coat = 0, EdgeGlow = new(0.05f, 1.2f, 1.15f),
        },
        new(HelmetShape.Bubble, () => new HelmetPaint("#0b0c12").Draw(Stars), new(0.09f, 0.1f, 0.12f)),
        new(HelmetShape.Bubble, () => new HelmetPaint("#f3ead6").Draw(Rays), new(0.36f, 0.17f, 0.015f)),
        new(HelmetShape.Bubble, FirstLight, new(0.2f, 0.075f, 0.05f)) { Roughness = 0.12f, Glow = new(0.20f, 0.09f, 0.05f), EdgeGlow = new(1.2f, 0.5f, 0.3f) },
    ];

    public static int Count => m_Designs.Length;

    public static SceneObject Make(int id)
    {
        var design = m_Designs[id];
        using var picture = design.Paint();
        var paint = new Finish("shell", new Material($"Helmet_{id}_Shell", "Standard").Set("ColorMap", picture.Finish($"Helmet_{id}_Paint"))
            .Set("Roughness", design.Roughness).Set("Metal", design.Metal).Set("Coat", design.Coat).Set("Glow", new Vector4(design.Glow, 1)));
        var edge = new Finish("edge", new Material($"Helmet_{id}_Edge", "Standard").Set("Color", new Vector4(0.012f, 0.012f, 0.013f, 1))
            .Set("Roughness", 0.7f).Set("Glow", new Vector4(design.EdgeGlow, 1)));
        var visor = new Finish("visor", new Material($"Helmet_{id}_Visor", "Standard").Set("Color", new Vector4(design.Visor, 1))
            .Set("Roughness", 0.08f).Set("Metal", 0.6f).Set("Coat", 1));

        var shape = design.Shape;
        // The box begins at x = 0 because just one half is cast. That works since the solid uses x
        // only in ways that give the same result on both sides; a lopsided shape would need the
        // full box.
        var shell = Shell.Cast(shape.Solid, new Vector3(0, -0.16f, -0.21f), new Vector3(0.16f, 0.21f, 0.25f), new Vector3(0.0062f), paint, isHalf: true);
        shell.Relax(2);
        // Finer triangles are needed where the cuts run. The strip reaches 0.012 to either side of
        // the window's outline, so it holds both the cut at 0 and the one at 0.0055; the second
        // term keeps it to the front.
        shell.RefineWithin(p => MathF.Max(MathF.Abs(shape.Window(p)) - 0.012f, -p.Z - 0.02f), 0.006f, 1);
        // Window is negative inside the opening, so taking off 0.0055 makes this area slightly
        // larger than the opening. The next cut gives the inner part to the visor and leaves a rim
        // of edge between 0 and 0.0055. In the other order, the edge would cover the visor.
        shell.Cut(p => MathF.Max(shape.Window(p) - 0.0055f, -p.Z - 0.03f), edge);
        shell.Cut(p => MathF.Max(shape.Window(p), -p.Z - 0.03f), visor);
        // A rim along the neck: at z = 0.02 the solid ends near y = -0.128 and the edge reaches up
        // to -0.115. It comes after the visor because the opening of OpenFace runs down to -0.22,
        // past this rim.
        shell.Cut(p => p.Y + 0.115f + 0.10f * (p.Z - 0.02f), edge);
        shell.RefreshNormals();
        Simplifier.Reduce(shell, 2400);

        var draft = new MeshDraft { Unwrap = HelmetPaint.Unwrap };
        draft.Add(shell);
        var helmet = new SceneObject($"Helmet_{id}");
        draft.Place("Shell", helmet);
        return helmet;
    }

    private static HelmetPaint BlueHour() => new HelmetPaint("#18264f").Draw(canvas => Gradient(canvas, "#e8752b", "#b0486a", "#18264f"));

    private static HelmetPaint FirstLight() => new HelmetPaint("#f7d9c4").Draw(canvas => Gradient(canvas, "#ffb37a", "#f4a7b4", "#bcd6f2"));

    /// <summary>
    /// Runs from low at the front to higher and slightly behind the ear, with the middle color at
    /// about (0.12, -0.22). Clamp carries the end colors on to the borders, so the base color of
    /// the helmet is covered everywhere.
    /// </summary>
    private static void Gradient(SKCanvas canvas, string bottom, string middle, string top)
    {
        using var shader = SKShader.CreateLinearGradient(new SKPoint(0.3f, -0.8f), new SKPoint(-0.1f, 0.5f),
            [SKColor.Parse(bottom), SKColor.Parse(middle), SKColor.Parse(top)], [0, 0.45f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(-1.1f, -1.1f, 2.2f, 2.2f, paint);
    }

    private static void Scratches(SKCanvas canvas)
    {
        var dice = new Dice(3);
        using var pen = Pens.Band("#a9a79f", 0.006f);
        for (var i = 0; i < 40; i++)
        {
            var (x, y) = (dice.Next() * 1.2f, 0.2f + dice.Next() * 0.8f);
            canvas.DrawLine(x, y, x + 0.05f + 0.1f * dice.Next(), y + 0.04f * dice.Next(), pen);
        }
    }

    private static void Airmail(SKCanvas canvas)
    {
        for (var i = 0; i < 22; i++)
        {
            using var paint = Pens.Fill(i % 2 == 0 ? "#b8322d" : "#2c4f8a");
            using var builder = new SKPathBuilder();
            // Pieces are 0.05 wide and start 0.1 apart, so the base color shows between them.
            // Their upper ends are shifted by 0.04, which makes them lean to the front.
            var x = -1.1f + i * 0.1f;
            builder.MoveTo(x, 0.42f);
            builder.LineTo(x + 0.05f, 0.42f);
            builder.LineTo(x + 0.09f, 0.54f);
            builder.LineTo(x + 0.04f, 0.54f);
            using var path = builder.Detach();
            canvas.DrawPath(path, paint);
        }
    }

    private static void Stamp(SKCanvas canvas)
    {
        using var green = Pens.Fill("#3d7358");
        using var ink = Pens.Band("#4a4038", 0.012f);
        canvas.DrawRect(-0.42f, -0.08f, 0.24f, 0.30f, green);
        // The rings reach back to x = -0.28 and the stamp ends at -0.18, so the ink overlaps it
        // and must be drawn after it.
        canvas.DrawCircle(-0.14f, 0.06f, 0.14f, ink);
        canvas.DrawCircle(-0.14f, 0.06f, 0.09f, ink);
    }

    private static void Honeycomb(SKCanvas canvas)
    {
        using var pen = Pens.Band("#a76a10", 0.016f);
        for (var row = 0; row < 6; row++)
            for (var column = -8; column <= 8; column++)
            {
                using var builder = new SKPathBuilder();
                // The steps follow from the corner radius of 0.09: columns are 0.09 times the root
                // of 3 apart, about 0.156, and rows 1.5 times 0.09, or 0.135. Odd rows move by
                // half a column, 0.078. A new radius needs all three changed, or the cells no
                // longer meet.
                var (x, y) = (column * 0.156f + row % 2 * 0.078f, 0.32f + row * 0.135f);
                // Corner 6 falls on corner 0 again and draws the last side, since the path is not
                // closed.
                for (var corner = 0; corner <= 6; corner++)
                {
                    var (sin, cos) = MathF.SinCos(corner * MathF.PI / 3);
                    if (corner == 0) builder.MoveTo(x + 0.09f * sin, y + 0.09f * cos);
                    else builder.LineTo(x + 0.09f * sin, y + 0.09f * cos);
                }

                using var path = builder.Detach();
                canvas.DrawPath(path, pen);
            }
    }

    private static void Spiral(SKCanvas canvas)
    {
        using var pen = Pens.Band("#c9302a", 0.17f);
        // Each stripe climbs 0.40 from back to front, nearly the 0.42 between stripes, so one ends
        // at the front close to the height where the next begins at the back.
        for (var y = -1.1f; y < 1.5f; y += 0.42f) canvas.DrawLine(-1.1f, y - 0.35f, 1.1f, y + 0.05f, pen);
    }

    private static void Teeth(SKCanvas canvas)
    {
        using var dark = Pens.Fill("#2a1a10");
        using var white = Pens.Fill("#f2ead8");
        canvas.DrawRect(0.25f, -0.62f, 0.9f, 0.20f, dark);
        // Upper teeth hang from -0.42 to -0.51 and lower ones stand from -0.62 to -0.53, which
        // leaves a dark gap of 0.02. The roots lie on the borders of the dark mouth, so moving it
        // means moving them too.
        for (var i = 0; i < 7; i++)
            foreach (var (root, tip) in new[] { (-0.42f, -0.51f), (-0.62f, -0.53f) })
            {
                using var builder = new SKPathBuilder();
                var x = 0.27f + i * 0.105f;
                builder.MoveTo(x, root);
                builder.LineTo(x + 0.09f, root);
                builder.LineTo(x + 0.045f, tip);
                using var path = builder.Detach();
                canvas.DrawPath(path, white);
            }
    }

    private static void Rivets(SKCanvas canvas)
    {
        var dice = new Dice(8);
        using var dent = Pens.Fill("#44a85f38");
        for (var i = 0; i < 260; i++) canvas.DrawCircle(dice.Next() * 2 - 1, dice.Next() * 2 - 1, 0.03f + 0.03f * dice.Next(), dent);
        using var rivet = Pens.Fill("#f0b48c");
        for (var i = 0; i < 40; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 40);
            // At 0.9 from the ear the rivets run just beside the line over the crown, one every 9
            // degrees.
            canvas.DrawCircle(sin * 0.9f, cos * 0.9f, 0.02f, rivet);
        }
    }

    private static void Stars(SKCanvas canvas)
    {
        var dice = new Dice(12);
        using var silver = Pens.Fill("#dfe5ee");
        using var thread = Pens.Band("#66a9b6cc", 0.006f);
        var last = new SKPoint(-0.6f, 0.1f);
        for (var i = 0; i < 160; i++)
        {
            var star = new SKPoint(dice.Next() * 2 - 1, dice.Next() * 2 - 1);
            // Every ninth star is large and takes no draw for its size, so changing the 9 also
            // shifts the places of the stars that follow.
            canvas.DrawCircle(star, i % 9 == 0 ? 0.016f : 0.004f + 0.004f * dice.Next(), silver);
            if (i % 9 != 0) continue;
            // Large stars are joined in turn, unless they are 0.8 or more apart. The last one
            // moves on even without a thread, so the next is measured from the newest star.
            if ((star - last).Length < 0.8f) canvas.DrawLine(last, star, thread);
            last = star;
        }
    }

    private static void Rays(SKCanvas canvas)
    {
        using var gold = Pens.Band("#d6a436", 0.03f);
        for (var i = 0; i < 16; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 16);
            // Long and short rays take turns. All start at 0.20, clear of the ring at 0.13.
            var length = i % 2 == 0 ? 0.42f : 0.32f;
            canvas.DrawLine(-0.15f + sin * 0.20f, 0.1f + cos * 0.20f, -0.15f + sin * length, 0.1f + cos * length, gold);
        }

        canvas.DrawCircle(-0.15f, 0.1f, 0.13f, gold);
    }
}
