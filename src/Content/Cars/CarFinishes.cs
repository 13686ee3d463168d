using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Cars;

/// <summary>
/// The finishes of all parts of a car. Everything except paint, glass and changing lamps shares one material, whose shader looks
/// up each finish in two small pictures, so that a car needs few draw calls.
/// </summary>
internal static class CarFinishes
{
    private static readonly List<PartLook> m_Looks = [];

    /// <summary>Replaced by the car's own paint in the game.</summary>
    public static Material PaintMaterial { get; } = new("Body", "Paint");

    public static Material PartsMaterial { get; } = new("CarParts", "CarParts");

    public static Material GlassMaterial { get; } = new Material("CarGlass", "Glass") { Blend = BlendMode.Transparent };

    public static Material CoverMaterial { get; } = new Material("LampCover", "Glass") { Blend = BlendMode.Transparent };

    public static Material HeadLampMaterial { get; } = new Material("HeadLamp", "CarLamp").Set("Color",
        new Vector4(0.85f, 0.93f, 1, 1)).Set("Base", 2.2f);

    public static Material BrakeLampMaterial { get; } = new("BrakeLamp", "CarLamp");

    public static Finish Paint { get; } = new("paint", PaintMaterial);

    /// <summary>A gap between painted panels. It fades into the paint where it is too thin to be drawn evenly.</summary>
    public static Finish Seam { get; } = new("seam", PaintMaterial, 1);

    public static Finish Glass { get; } = new("glass", GlassMaterial);

    public static Finish Cover { get; } = new("lamp cover", CoverMaterial);

    public static Finish HeadLight { get; } = new("headlight", HeadLampMaterial);

    public static Finish BrakeLight { get; } = new("brake light", BrakeLampMaterial);

    /// <summary>The part of a tail light that is lit only for braking, on cars that are only seen from the road.</summary>
    public static Finish TailLampMiddle { get; } = new("middle of a tail light", BrakeLampMaterial, 1);

    /// <summary>Uses the color of its material, for cars that use a single one.</summary>
    public static Finish PartPaint { get; } = Part("part paint",
        new PartLook(default, 0.42f) { Metal = 0.35f, Coat = 1, Kind = PartKind.Paint });

    public static Finish PartSeam { get; } = Part("part seam", new PartLook(default, 0.42f) { Metal = 0.35f, Coat = 1, Kind = PartKind.Seam });

    public static Finish Trim { get; } = Part("trim", new PartLook(new Vector3(0.028f, 0.028f, 0.029f), 0.55f));

    public static Finish Gloss { get; } = Part("black gloss", new PartLook(new Vector3(0.01f, 0.01f, 0.011f), 0.3f) { Coat = 0.9f });

    /// <summary>The black rim of a windscreen.</summary>
    public static Finish Band { get; } = Part("screen band", new PartLook(new Vector3(0.01f, 0.01f, 0.011f), 0.3f) { Coat = 0.9f });

    public static Finish Gap { get; } = Part("gap", new PartLook(new Vector3(0.006f, 0.006f, 0.006f), 0.9f));

    public static Finish Tyre { get; } = Part("tyre", new PartLook(new Vector3(0.022f, 0.022f, 0.023f), 0.8f));

    /// <summary>Slightly warm, because its lower half mirrors the blue of the upper sky.</summary>
    public static Finish Rim { get; } = Part("rim", new PartLook(new Vector3(0.59f, 0.57f, 0.54f), 0.42f) { Metal = 0.75f });

    public static Finish DarkRim { get; } = Part("dark rim", new PartLook(new Vector3(0.1f, 0.1f, 0.11f), 0.35f) { Metal = 0.7f, Coat = 0.2f });

    /// <summary>Of plain wheels.</summary>
    public static Finish Steel { get; } = Part("pressed steel", new PartLook(new Vector3(0.42f, 0.4f, 0.37f), 0.45f) { Metal = 0.45f });

    public static Finish Disc { get; } = Part("brake disc", new PartLook(new Vector3(0.17f, 0.165f, 0.16f), 0.4f) { Metal = 0.6f });

    public static Finish Caliper { get; } = Part("brake calliper", new PartLook(new Vector3(0.55f, 0.06f, 0.03f), 0.4f) { Coat = 0.7f });

    public static Finish Housing { get; } = Part("lamp housing", new PartLook(new Vector3(0.2f, 0.21f, 0.23f), 0.22f) { Metal = 1 });

    /// <summary>Of a headlamp: glass before a mirror.</summary>
    public static Finish Lens { get; } = Part("lens", new PartLook(new Vector3(0.5f, 0.55f, 0.62f), 0.05f) { Metal = 0.9f, Glow = 0.2f });

    public static Finish Grille { get; } = Part("grille",
        new PartLook(new Vector3(0.04f, 0.04f, 0.04f), 0.5f) { Coat = 0.7f, Kind = PartKind.Slats });

    public static Finish Chrome { get; } = Part("chrome", new PartLook(new Vector3(0.75f, 0.76f, 0.78f), 0.12f) { Metal = 1 });

    public static Finish Liner { get; } = Part("liner", new PartLook(new Vector3(0.008f, 0.008f, 0.008f), 0.95f));

    /// <summary>Panes that can't be looked through. They mainly reflect the sky, less blue than it is.</summary>
    public static Finish DarkGlass { get; } = Part("dark glass", new PartLook(new Vector3(0.155f, 0.138f, 0.12f), 0.05f) { Metal = 0.75f });

    public static Finish Plate { get; } = Part("number plate", new PartLook(new Vector3(0.62f, 0.62f, 0.6f), 0.4f) { Coat = 0.3f });

    public static Finish Mirror { get; } = Part("mirror glass", new PartLook(new Vector3(0.7f, 0.75f, 0.8f), 0.02f) { Metal = 1 });

    public static Finish Carbon { get; } = Part("carbon", new PartLook(new Vector3(0.018f, 0.018f, 0.02f), 0.25f) { Coat = 1 });

    public static Finish DarkRed { get; } = Part("dark red", new PartLook(new Vector3(0.3f, 0.008f, 0.008f), 0.2f) { Coat = 0.9f });

    public static Finish Canvas { get; } = Part("canvas", new PartLook(new Vector3(0.18f, 0.14f, 0.08f), 0.9f));

    public static Finish LitHeadLamp { get; } = Part("lit headlight",
        new PartLook(new Vector3(0.34f, 0.37f, 0.41f), 0.1f) { Glow = 2.4f, Kind = PartKind.Headlight });

    /// <summary>The darker middle of a headlight that is only seen from the road.</summary>
    public static Finish HeadLampMiddle { get; } = Part("middle of a headlight",
        new PartLook(new Vector3(0.075f, 0.083f, 0.095f), 0.1f) { Coat = 1, Glow = 4, Kind = PartKind.Headlight });

    public static Finish LitTailLamp { get; } = Part("lit tail light",
        new PartLook(new Vector3(0.3f, 0.003f, 0.002f), 0.15f) { Coat = 0.6f, Glow = 0.25f, Kind = PartKind.TailLight });

    public static Finish DarkTailLamp { get; } = Part("dark tail light", new PartLook(new Vector3(0.07f, 0.002f, 0.002f), 0.12f) { Coat = 1 });

    /// <summary>A tail light so far away that its light and its dark middle melt into one.</summary>
    public static Finish DistantTailLamp { get; } = Part("distant tail light",
        new PartLook(new Vector3(0.12f, 0.002f, 0.002f), 0.15f) { Coat = 0.8f, Glow = 0.45f, Kind = PartKind.TailLight });

    public static Finish LitOrange { get; } = Part("lit orange", new PartLook(new Vector3(1, 0.4f, 0.04f), 0.4f) { Glow = 1.6f });

    public static Finish NightLight { get; } = Part("night light", new PartLook(new Vector3(0.2f, 0.55f, 0.7f), 0.5f) { Glow = 0.8f });

    // Of the cabin

    public static Finish Interior { get; } = Part("plastic", new PartLook(new Vector3(0.075f, 0.076f, 0.082f), 0.66f));

    public static Finish Leather { get; } = Part("leather", new PartLook(new Vector3(0.08f, 0.066f, 0.06f), 0.52f) { Coat = 0.1f });

    public static Finish TanLeather { get; } = Part("tan leather", new PartLook(new Vector3(0.3f, 0.14f, 0.055f), 0.5f) { Coat = 0.1f });

    public static Finish RedLeather { get; } = Part("red leather", new PartLook(new Vector3(0.25f, 0.018f, 0.015f), 0.5f) { Coat = 0.1f });

    public static Finish BlueLeather { get; } = Part("blue leather", new PartLook(new Vector3(0.03f, 0.06f, 0.16f), 0.5f) { Coat = 0.1f });

    public static Finish Cream { get; } = Part("cream", new PartLook(new Vector3(0.55f, 0.48f, 0.37f), 0.55f) { Coat = 0.05f });

    public static Finish GreyCloth { get; } = Part("grey cloth", new PartLook(new Vector3(0.12f, 0.125f, 0.13f), 0.95f));

    public static Finish OliveCloth { get; } = Part("olive cloth", new PartLook(new Vector3(0.09f, 0.1f, 0.045f), 0.95f));

    public static Finish Suede { get; } = Part("suede", new PartLook(new Vector3(0.075f, 0.075f, 0.08f), 1));

    public static Finish Lining { get; } = Part("roof lining", new PartLook(new Vector3(0.4f, 0.37f, 0.33f), 0.9f));

    public static Finish Carpet { get; } = Part("carpet", new PartLook(new Vector3(0.11f, 0.105f, 0.102f), 1));

    /// <summary>For everything in the dark below the dashboard.</summary>
    public static Finish SoftGrey { get; } = Part("soft grey", new PartLook(new Vector3(0.15f, 0.147f, 0.147f), 0.75f));

    public static Finish Stitching { get; } = Part("orange thread", new PartLook(new Vector3(0.55f, 0.1f, 0.04f), 0.7f));

    public static Finish Aluminium { get; } = Part("aluminium", new PartLook(new Vector3(0.42f, 0.43f, 0.45f), 0.45f) { Metal = 0.4f });

    public static Finish Copper { get; } = Part("copper", new PartLook(new Vector3(0.5f, 0.2f, 0.1f), 0.4f) { Metal = 0.5f });

    public static Finish Wood { get; } = Part("wood", new PartLook(new Vector3(0.13f, 0.05f, 0.02f), 0.3f) { Coat = 0.9f });

    public static Finish WhitePlastic { get; } = Part("white plastic", new PartLook(new Vector3(0.62f, 0.62f, 0.6f), 0.5f) { Coat = 0.2f });

    public static Finish Yellow { get; } = Part("yellow", new PartLook(new Vector3(0.75f, 0.4f, 0.01f), 0.5f) { Coat = 0.2f });

    public static Finish Cyan { get; } = Part("cyan", new PartLook(new Vector3(0.02f, 0.4f, 0.48f), 0.5f) { Coat = 0.2f });

    public static Finish Rope { get; } = Part("rope", new PartLook(new Vector3(0.4f, 0.28f, 0.13f), 0.95f));

    static CarFinishes()
    {
        var (colors, natures) = PartLook.Pictures(m_Looks);
        PartsMaterial.Set("FinishColors", colors).Set("FinishNatures", natures);
    }

    /// <summary>The looks of a finish of <see cref="PartsMaterial"/>.</summary>
    public static PartLook Look(byte shade) => m_Looks[shade];

    /// <summary>Whether it belongs to a pane, behind which there is no bodywork.</summary>
    public static bool IsPane(Finish finish) => finish == Glass || finish == Band || finish == Cover;

    public static bool IsGap(Finish finish) => finish == Gap || finish == Seam;

    private static Finish Part(string name, PartLook look)
    {
        m_Looks.Add(look);
        return new Finish(name, PartsMaterial, (byte)(m_Looks.Count - 1));
    }
}
