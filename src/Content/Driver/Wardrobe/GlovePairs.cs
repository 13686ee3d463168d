/*
 * Builds the material for a pair of gloves from its number. Make looks up a row of the table, runs
 * the row's recipe to paint a fresh cloth, and sets the finished picture as the color map beside
 * the row's roughness and metal. A recipe is a chain of calls on GloveCloth; the methods at the
 * end draw on its canvas where a pattern needs loops or dice.
 */
using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using SkiaSharp;

namespace Duneshift.Content.Driver.Wardrobe;

/// <summary>The looks of the gloves, by their number in the catalogue.</summary>
internal static class GlovePairs
{
    private const string Skin = "#c99c7c";

    /// <summary>
    /// The position of a row is its id, so a row put in before others renumbers them and moves the
    /// glow in Make to another pair. Cloth is a function, so a pair is painted only when Make asks
    /// for it.
    /// </summary>
    private static readonly (Func<GloveCloth> Cloth, float Roughness, float Metal)[] m_Pairs =
    [
        (BareKnit, 0.95f, 0),
        (() => new GloveCloth("#3d7a46").Band("#e9dfc2", 0, 0.5f).Dots("#dfe6b0", 0.09f, onBack: false, 1.2f, 2.95f), 0.9f, 0),
        (() => new GloveCloth("#b5763f").Ring("#6a4326").Dots("#6d4220", 0.035f, onBack: true, 1.25f, 1.7f).Knuckles(Skin).Seams("#8a562b"), 0.6f, 0),
        (() => new GloveCloth("#26262a").Ring("#d2302a").Seams("#d2302a", 0.1f), 0.5f, 0),
        (() => new GloveCloth("#777c82").Band("#f0c02a", 0, 0.75f).Band("#2a2c30", 2.75f, 3).Draw(OilMarks), 0.85f, 0),
        (Piano, 0.45f, 0),
        (() => new GloveCloth("#232226").Ring("#f0641c").Draw(HeatLines), 0.55f, 0),
        (() => new GloveCloth("#7a4a26").Band("#5a3418", 0, 1.05f).Band("#d9ae4c", 0.62f, 0.78f).Seams("#e8cf9a", 0.05f), 0.65f, 0),
        (() => new GloveCloth("#cfd4d9").Ring("#5c646d").Seams("#8b939b"), 0.25f, 0.9f),
        (() => new GloveCloth("#241d16").Draw(GoldLeaf).Ring("#f2c353"), 0.32f, 0.75f),
    ];

    public static int Count => m_Pairs.Length;

    /// <summary>
    /// An id outside 0 to Count - 1 throws at the array lookup.
    /// </summary>
    public static Material Make(int id)
    {
        var (sew, roughness, metal) = m_Pairs[id];
        using var cloth = sew();
        var material = new Material($"Gloves_{id}", "Standard").Set("ColorMap", cloth.Finish($"Gloves_{id}_Cloth"))
            .Set("Roughness", roughness).Set("Metal", metal);
        if (id != 6) return material;
        // The same lines are drawn again on black, so the glow map is bright just where the color
        // map shows them.
        using var embers = new GloveCloth("#000000").Draw(HeatLines);
        return material.Set("Glow", new Vector4(0.5f)).Set("GlowMap", embers.Finish($"Gloves_{id}_Embers"));
    }

    private static GloveCloth BareKnit() => new GloveCloth("#8f959c").Ring("#f0641c").Draw(canvas =>
    {
        // Faint: in a crash the hand comes close to the eyes.
        using var rib = Pens.Band("#868c93", 0.05f);
        for (var x = 1.1f; x < 2.6f; x += 0.1f) canvas.DrawLine(x, 0, x, 5, rib);
    }).Band("#6d737a", 2.5f, 2.58f).Band(Skin, 2.58f, 3);

    private static GloveCloth Piano()
    {
        var cloth = new GloveCloth("#eceae4").Band("#1b1b1e", 0, 1);
        foreach (var finger in (ReadOnlySpan<int>)[0, 2, 4]) cloth.Finger("#1b1b1e", finger, 1.5f);
        return cloth;
    }

    private static void OilMarks(SKCanvas canvas)
    {
        var dice = new Dice(5);
        using var oil = Pens.Fill("#3a3d41", 150);
        for (var i = 0; i < 16; i++)
            canvas.DrawOval(1.1f + 1.6f * dice.Next(), 5 * dice.Next(), 0.05f + 0.13f * dice.Next(), 0.05f + 0.1f * dice.Next(), oil);
    }

    private static void HeatLines(SKCanvas canvas)
    {
        using var ember = Pens.Line("#ff6a14", 0.06f);
        for (var finger = 0; finger < 5; finger++)
        {
            // Each finger takes one unit of y, so finger 2 has its line at 2.9. The gap from 1.9
            // to 2.1 splits the line in two.
            canvas.DrawLine(1.35f, finger + 0.9f, 1.9f, finger + 0.9f, ember);
            canvas.DrawLine(2.1f, finger + 0.9f, 2.75f, finger + 0.9f, ember);
        }
    }

    private static void GoldLeaf(SKCanvas canvas)
    {
        var dice = new Dice(11);
        for (var i = 0; i < 90; i++)
        {
            // The three tones take turns, which gives 30 pieces of each.
            using var leaf = Pens.Fill(i % 3 == 0 ? "#f6cf6b" : i % 3 == 1 ? "#e0a93a" : "#c98f28");
            var (x, y) = (0.9f + 2.1f * dice.Next(), 5 * dice.Next());
            canvas.DrawRect(x, y, 0.1f + 0.22f * dice.Next(), 0.1f + 0.2f * dice.Next(), leaf);
        }
    }
}
