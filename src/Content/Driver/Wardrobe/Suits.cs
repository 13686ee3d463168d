/*
 * Makes the material of a suit from its number. The number picks a factory from a table; the
 * factory chains drawing calls on a new SuitCloth, and Make finishes that cloth into a colour map
 * and adds surface values chosen by the same number. In the coordinates x is 0 on the middle line
 * and y is the height, with trouser lines ending near 0.2 and collars near 1.5. Points for Line
 * and Area are given at x of 0 or more, whereas callbacks of Once receive the canvas and choose
 * their own signs.
 */
using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using SkiaSharp;

namespace Duneshift.Content.Driver.Wardrobe;

/// <summary>The looks of the suits, by their number in the catalogue.</summary>
internal static class Suits
{
    /// <summary>
    /// The position in this list is the suit's number: HoodieAndJeans is 0 and GlassArmor is 11.
    /// Inserting or moving an entry renumbers the suits after it and parts the special cases in
    /// Make from their suits, so add new ones at the end. The entries are methods, so no cloth is
    /// drawn until Make calls one.
    /// </summary>
    private static readonly Func<SuitCloth>[] m_Suits =
    [
        HoodieAndJeans, SundayShirt, PetrolStation, TrackDay, ParcelRun, RallyNavigator, VelvetLap, DuneCrew, SignalFlare, TestPilot,
        MidnightChampion, GlassArmor,
    ];

    /// <summary>
    /// Valid numbers run from 0 to Count - 1.
    /// </summary>
    public static int Count => m_Suits.Length;

    /// <summary>
    /// A number outside the table throws at the lookup, before any cloth or material exists.
    /// </summary>
    public static Material Make(int id)
    {
        // The cloth is needed only until Finish has produced the colour map; it is disposed when
        // Make returns, while the material goes on to the caller.
        using var cloth = m_Suits[id]();
        var material = new Material($"Suit_{id}", "Cloth").Set("ColorMap", cloth.Finish($"Suit_{id}_Cloth"));
        // The numbers are positions in m_Suits: 6 is VelvetLap with a slight sheen, 9 is TestPilot
        // with a metallic surface, and 11 is GlassArmor with a glossy coat. Other suits get plain
        // rough cloth, with neither Metal nor Coat set.
        return id switch
        {
            6 => material.Set("Roughness", 0.62f),
            9 => material.Set("Roughness", 0.34f).Set("Metal", 0.55f),
            11 => material.Set("Roughness", 0.30f).Set("Coat", 0.8f),
            _ => material.Set("Roughness", 0.85f),
        };
    }

    /// <summary>
    /// The brown line runs 0.008 further in than the dark one along its whole length, so the two
    /// must move together. The sleeve bands overlap between 0.36 and 0.365, which leaves no strip
    /// of the base colour between skin and cuff.
    /// </summary>
    private static SuitCloth HoodieAndJeans() => new SuitCloth("#8d9197")
        .Trousers("#33476b").Line("#22304c", 0.006f, SuitSide.Both, 0.17f, 1.03f, 0.165f, 0.2f)
        .Line("#c08a4a", 0.002f, SuitSide.Both, 0.162f, 1.03f, 0.157f, 0.2f)
        .Area("#7c8087", SuitSide.Front, 0, 1.19f, 0.10f, 1.19f, 0.13f, 1.08f, 0, 1.08f)
        .SleeveBand("#c99c7c", 0.36f, 0.50f).SleeveBand("#787c83", 0.33f, 0.365f)
        .Collar("#7c8087").Line("#e8e8e6", 0.006f, SuitSide.Front, 0.025f, 1.49f, 0.032f, 1.36f)
        .Line("#7c8087", 0.035f, SuitSide.Both, 0, 1.045f, 0.3f, 1.045f).Boots("#e6e4dd", "#b9b6ac");

    private static SuitCloth SundayShirt()
    {
        var shirt = new SuitCloth("#e9d9b4").Trousers("#5d6a4e").SleeveBand("#c99c7c", 0.20f, 0.50f);
        // Made anew for each shirt, so that the scatter starts from the same seed whenever the
        // suit is built; a shared instance would carry on from the previous shirt.
        var dice = new Dice(4);
        return shirt.Once(SuitSide.Both, canvas =>
        {
            using var green = Pens.Line("#3f7a55", 0.011f);
            for (var row = 0; row < 7; row++)
                for (var column = -4; column <= 4; column++)
                {
                    // Odd rows are shifted by 0.037, about half the column distance of 0.075, so
                    // that the marks are staggered. Row 1, column 2 starts from x = 0.187 and y =
                    // 1.145 before the jitter is added to x.
                    var (x, y) = (column * 0.075f + row % 2 * 0.037f + 0.01f * dice.Next(), 1.08f + row * 0.065f);
                    // The dice are thrown before this test, so changing the limit doesn't alter
                    // the jitter of the other marks. In odd rows column 4 starts from 0.337,
                    // already past the limit, while column -4 starts from -0.263 and stays.
                    if (MathF.Abs(x) > 0.30f) continue;
                    // Each mark is a stem 0.034 tall with a shorter stroke on either side. The
                    // side strokes differ in height and length, so the mark looks less regular.
                    canvas.DrawLine(x, y, x, y + 0.034f, green);
                    canvas.DrawLine(x - 0.013f, y + 0.014f, x - 0.013f, y + 0.024f, green);
                    canvas.DrawLine(x + 0.013f, y + 0.010f, x + 0.013f, y + 0.019f, green);
                }
        }).Line("#cdbb92", 0.010f, SuitSide.Front, 0, 1.50f, 0, 1.05f).Collar("#e9d9b4").Belt("#6a4326", "#c9a45a")
            .Boots("#6a4326", "#3b2716");
    }

    private static SuitCloth PetrolStation() => new SuitCloth("#2c5c8f")
        .Area("#234a74", SuitSide.Both, 0.05f, 1.36f, 0.14f, 1.36f, 0.14f, 1.27f, 0.05f, 1.27f)
        .Area("#234a74", SuitSide.Both, 0.06f, 0.72f, 0.17f, 0.72f, 0.17f, 0.58f, 0.06f, 0.58f)
        .Zip("#c7ccd1").Collar("#234a74").Cuffs("#234a74").Belt("#1d3c5e", "#c7ccd1").Boots("#2a2622", "#171411")
        .Once(SuitSide.Front, canvas =>
        {
            // The badge spans x from 0.055 to 0.135, so its middle is 0.095, the x given to the
            // name that follows. It also fits inside the chest pocket, which spans 0.05 to 0.14;
            // move all three together.
            using var white = Pens.Fill("#f1ede2");
            canvas.DrawRoundRect(new SKRect(0.055f, 1.295f, 0.135f, 1.335f), 0.008f, 0.008f, white);
        }).Text("Mika", SuitSide.Front, 0.095f, 1.305f, 0.020f, "#a8322b")
            .Text("DUNE OIL", SuitSide.Back, 0, 1.33f, 0.045f, "#f1ede2");

    private static SuitCloth TrackDay() => new SuitCloth("#ecebe6")
        .Flanks("#232529").SleeveBand("#c62f2b", 0.06f, 0.10f).SleeveBand("#c62f2b", 0.125f, 0.165f).Collar("#c62f2b")
        .Cuffs("#232529")
        .Belt("#232529", "#b4b8bd").Zip("#a9adb1").Boots("#232529", "#c62f2b")
        .Text("DUNESHIFT", SuitSide.Front, 0, 1.27f, 0.025f, "#232529").Text("27", SuitSide.Back, 0, 1.17f, 0.15f, "#c62f2b");

    /// <summary>
    /// The upright strips end at y = 1.22, the height of the strip across the chest, so that they
    /// meet it. Changing one height means changing the other.
    /// </summary>
    private static SuitCloth ParcelRun() => new SuitCloth("#6d4c33")
        .Trousers("#3a3632").Flanks("#3a3632", 0.03f).Line("#d9f03c", 0.014f, SuitSide.Both, 0, 1.22f, 0.3f, 1.22f)
        .SleeveBand("#d9f03c", 0.20f, 0.215f)
        .Line("#d9f03c", 0.012f, SuitSide.Both, 0.10f, 1.50f, 0.115f, 1.22f)
        .Line("#d9f03c", 0.012f, SuitSide.Both, 0, 0.50f, 0.3f, 0.50f)
        .Zip("#c9b58c").Collar("#543a26").Cuffs("#543a26").Boots("#2a2622", "#171411")
        .Text("PARCEL RUN", SuitSide.Back, 0, 1.30f, 0.036f, "#f1e6cf");

    /// <summary>
    /// The zigzag line keeps within the pale rectangle before it, which spans 0.055 to 0.155 across
    /// and 0.66 to 0.80 in height.
    /// </summary>
    private static SuitCloth RallyNavigator() => new SuitCloth("#2f5a41")
        .Shoulders("#e8e1cd").Flanks("#1c3527").SleeveStripe("#e8e1cd", 0.014f)
        .Area("#e8e1cd", SuitSide.Front, 0.055f, 0.80f, 0.155f, 0.80f, 0.155f, 0.66f, 0.055f, 0.66f)
        .Line("#c0562c", 0.004f, SuitSide.Front, 0.062f, 0.78f, 0.09f, 0.74f, 0.11f, 0.76f, 0.148f, 0.68f)
        .Once(SuitSide.Front, canvas =>
        {
            using var silver = Pens.Fill("#c3c8cc");
            using var hand = Hand();
            // The disc comes first, since the hands are drawn over it. They start at its centre
            // and are 0.020 and 0.013 long, so both stay inside the radius of 0.028.
            canvas.DrawCircle(-0.10f, 1.28f, 0.028f, silver);
            canvas.DrawLine(-0.10f, 1.28f, -0.10f, 1.30f, hand);
            canvas.DrawLine(-0.10f, 1.28f, -0.088f, 1.275f, hand);
        })
        .Collar("#1c3527").Cuffs("#1c3527").Belt("#1c3527", "#c3c8cc").Zip("#c3c8cc").Boots("#1a1c1b", "#e8e1cd")
        .Text("NAVIGATOR", SuitSide.Back, 0, 1.30f, 0.040f, "#e8e1cd");

    /// <summary>
    /// The pale triangle and the small dark one near the neck both begin on the middle line. The
    /// small one lies wholly within the pale one, so it has to come later to be seen.
    /// </summary>
    private static SuitCloth VelvetLap() => new SuitCloth("#5b1526")
        .Trousers("#17181b").Area("#f1efe9", SuitSide.Front, 0, 1.50f, 0.045f, 1.50f, 0, 1.12f)
        .Area("#17181b", SuitSide.Front, 0.040f, 1.51f, 0.095f, 1.47f, 0.075f, 1.34f, 0, 1.10f, 0.012f, 1.14f)
        .Area("#17181b", SuitSide.Front, 0, 1.485f, 0.035f, 1.50f, 0.035f, 1.465f)
        .Line("#c79a3c", 0.010f, SuitSide.Front, 0.012f, 1.09f, 0.020f, 1.09f)
        .Line("#2a2b30", 0.010f, SuitSide.Both, 0.17f, 1.03f, 0.165f, 0.2f).Cuffs("#f1efe9").Collar("#f1efe9")
        .Boots("#0d0d0f", "#0d0d0f");

    private static SuitCloth DuneCrew() => new SuitCloth("#c9a673")
        .Flanks("#7d5f3a").Collar("#b8452f").Area("#b8452f", SuitSide.Front, 0, 1.50f, 0.062f, 1.50f, 0.05f, 1.43f, 0, 1.36f)
        .Area("#e2caa0", SuitSide.Both, 0.05f, 0.56f, 0.18f, 0.56f, 0.17f, 0.42f, 0.06f, 0.42f).SleeveStripe("#b8452f", 0.012f)
        .Cuffs("#7d5f3a").Belt("#5f4427", "#d7b465").Boots("#7d5f3a", "#4b361f")
        .Text("DUNE CREW", SuitSide.Back, 0, 1.29f, 0.040f, "#5f4427");

    /// <summary>
    /// The second slanted strip repeats the first 0.05 lower. With a width of 0.022, a gap of the
    /// base colour remains between them.
    /// </summary>
    private static SuitCloth SignalFlare() => new SuitCloth("#f06a1d")
        .Flanks("#25272b").Line("#e9f2f5", 0.022f, SuitSide.Both, 0, 1.30f, 0.16f, 1.20f)
        .Line("#e9f2f5", 0.022f, SuitSide.Both, 0, 1.25f, 0.16f, 1.15f)
        .SleeveBand("#e9f2f5", 0.30f, 0.32f).SleeveBand("#e9f2f5", 0.345f, 0.365f)
        .Line("#e9f2f5", 0.020f, SuitSide.Both, 0, 0.66f, 0.15f, 0.60f)
        .Collar("#25272b").Cuffs("#25272b").Belt("#25272b", "#e9f2f5").Zip("#25272b").Boots("#25272b", "#f06a1d")
        .Text("FLARE", SuitSide.Back, 0, 1.36f, 0.050f, "#25272b");

    private static SuitCloth TestPilot() => new SuitCloth("#c4cacf")
        .Flanks("#7f878e", 0.03f).SleeveBand("#8f979e", 0.05f, 0.07f).SleeveBand("#8f979e", 0.24f, 0.26f)
        .SleeveBand("#8f979e", 0.29f, 0.31f)
        .Line("#8f979e", 0.012f, SuitSide.Both, 0, 0.56f, 0.3f, 0.56f)
        .Line("#8f979e", 0.012f, SuitSide.Both, 0, 0.46f, 0.3f, 0.46f)
        .Once(SuitSide.Front, canvas =>
        {
            using var red = Pens.Fill("#c9302c");
            using var blue = Pens.Fill("#2b62c9");
            using var dark = Pens.Fill("#2a2d31");
            // The coloured disc is drawn before the smaller dark one, which leaves a ring 0.010
            // wide. The array only borrows the paints; the using declarations dispose of them
            // after the loop.
            foreach (var (x, ring) in new[] { (-0.075f, red), (0.075f, blue) })
            {
                canvas.DrawCircle(x, 1.24f, 0.026f, ring);
                canvas.DrawCircle(x, 1.24f, 0.016f, dark);
            }
        })
        .Collar("#8f979e").Cuffs("#5e666d").Belt("#5e666d", "#e8ecef").Zip("#e8ecef").Boots("#5e666d", "#2a2d31")
        .Text("T-07", SuitSide.Front, 0, 1.33f, 0.032f, "#2a2d31");

    /// <summary>
    /// Laurel and the number 1 share the middle line of the back, so shifting either sideways needs
    /// the same change to the other.
    /// </summary>
    private static SuitCloth MidnightChampion() => new SuitCloth("#131418")
        .Line("#d3a83f", 0.006f, SuitSide.Both, 0.05f, 1.50f, 0.12f, 1.36f, 0.125f, 1.05f, 0.115f, 0.95f, 0.15f, 0.55f, 0.16f, 0.2f)
        .SleeveStripe("#d3a83f", 0.006f).SleeveStripe("#d3a83f", 0.003f, 0.020f).Collar("#0c0d10").Cuffs("#d3a83f")
        .Belt("#0c0d10", "#d3a83f").Boots("#0c0d10", "#d3a83f")
        .Text("DUNESHIFT", SuitSide.Front, 0, 1.27f, 0.024f, "#d3a83f").Once(SuitSide.Back, Laurel)
        .Text("1", SuitSide.Back, 0, 1.20f, 0.10f, "#d3a83f");

    /// <summary>
    /// The bright lines repeat the corners of the two panels and then the first corner again, which
    /// closes the outline. A panel and its line must be edited together. Each thin sleeve band
    /// likewise starts exactly where a wide one ends, at 0.19 and 0.44.
    /// </summary>
    private static SuitCloth GlassArmor() => new SuitCloth("#f2f5f6")
        .Area("#bfe4ee", SuitSide.Both, 0.012f, 1.43f, 0.15f, 1.41f, 0.14f, 1.24f, 0.012f, 1.19f)
        .Area("#bfe4ee", SuitSide.Both, 0.05f, 0.90f, 0.165f, 0.90f, 0.155f, 0.62f, 0.06f, 0.62f)
        .Line("#38d3ee", 0.007f, SuitSide.Both, 0.012f, 1.43f, 0.15f, 1.41f, 0.14f, 1.24f, 0.012f, 1.19f, 0.012f, 1.43f)
        .Line("#38d3ee", 0.006f, SuitSide.Both, 0.05f, 0.90f, 0.165f, 0.90f, 0.155f, 0.62f, 0.06f, 0.62f, 0.05f, 0.90f)
        .SleeveBand("#bfe4ee", 0.04f, 0.19f).SleeveBand("#38d3ee", 0.19f, 0.197f).SleeveBand("#bfe4ee", 0.28f, 0.44f)
        .SleeveBand("#38d3ee", 0.44f, 0.447f)
        .Collar("#d8dee1").Cuffs("#2b3136").Belt("#2b3136", "#38d3ee").Boots("#2b3136", "#38d3ee");

    /// <summary>
    /// Returns a new paint at each call, which the caller has to dispose of.
    /// </summary>
    private static SKPaint Hand() => Pens.Band("#26282c", 0.004f);

    /// <summary>
    /// Draws two mirrored rows of eight leaves on a circle of radius 0.11 around (0, 1.25). The
    /// side, -1 or 1, flips both the x position and the turn of a leaf.
    /// </summary>
    private static void Laurel(SKCanvas canvas)
    {
        using var gold = Pens.Fill("#d3a83f");
        for (var side = -1; side <= 1; side += 2)
            for (var leaf = 0; leaf < 8; leaf++)
            {
                var angle = MathF.PI * (0.62f + 0.11f * leaf) - MathF.PI / 2;
                // Each leaf sets its own transform, so it is undone afterwards; otherwise the
                // shifts and turns would add up from leaf to leaf.
                canvas.Save();
                canvas.Translate(side * MathF.Cos(angle) * 0.11f, 1.25f - MathF.Sin(angle) * 0.11f);
                // Turning after the shift spins the leaf about its own middle. The turn goes from
                // -70 degrees at leaf 0 to 70 at leaf 7, in steps of 20.
                canvas.RotateDegrees(side * (leaf * 20 - 70));
                canvas.DrawOval(0, 0, 0.008f, 0.020f, gold);
                canvas.Restore();
            }
    }
}
