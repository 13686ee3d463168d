using Duneshift.Content.Solids;
using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Cars;

/// <summary>
/// Everything a car is made of. All that is neither paint, glass nor light shares one material: its shader knows the
/// looks by their numbers, so that a whole car takes few draws.
/// </summary>
internal static class CarFinishes
{
    /// <summary>The game puts the car's own paint in its place.</summary>
    public static Material PaintMaterial { get; } = new("Body", "Paint");

    public static Material PartsMaterial { get; } = new("CarParts", "CarParts");

    public static Material GlassMaterial { get; } = new Material("CarGlass", "Glass") { Blend = BlendMode.Transparent };

    public static Material CoverMaterial { get; } = new Material("LampCover", "Glass") { Blend = BlendMode.Transparent };

    public static Material HeadLampMaterial { get; } = new Material("HeadLamp", "CarLamp").Set("Color", new Vector4(0.85f, 0.93f, 1, 1)).Set("Base", 2.2f);

    public static Material BrakeLampMaterial { get; } = new("BrakeLamp", "CarLamp");

    public static Finish Paint { get; } = new("paint", PaintMaterial);

    public static Finish Glass { get; } = new("glass", GlassMaterial);

    public static Finish Cover { get; } = new("lamp cover", CoverMaterial);

    public static Finish HeadLight { get; } = new("headlight", HeadLampMaterial);

    public static Finish BrakeLight { get; } = new("brake light", BrakeLampMaterial);

    // The numbers are the places in the list of CarParts.glsl.
    public static Finish Trim { get; } = Part("trim", 0);

    public static Finish Gloss { get; } = Part("black gloss", 1);

    public static Finish Gap { get; } = Part("gap", 2);

    public static Finish Tyre { get; } = Part("tyre", 3);

    public static Finish Rim { get; } = Part("rim", 4);

    public static Finish DarkRim { get; } = Part("dark rim", 5);

    public static Finish Disc { get; } = Part("brake disc", 6);

    public static Finish Caliper { get; } = Part("brake calliper", 7);

    public static Finish Housing { get; } = Part("lamp housing", 8);

    public static Finish Grille { get; } = Part("grille", 9);

    public static Finish Chrome { get; } = Part("chrome", 10);

    public static Finish Liner { get; } = Part("liner", 11);

    public static Finish DarkGlass { get; } = Part("dark glass", 12);

    public static Finish Lens { get; } = Part("lens", 13);

    public static Finish Amber { get; } = Part("amber", 14);

    public static Finish Plate { get; } = Part("plate", 15);

    public static Finish Interior { get; } = Part("interior", 16);

    public static Finish Leather { get; } = Part("leather", 17);

    public static Finish Stitching { get; } = Part("stitching", 18);

    public static Finish Lining { get; } = Part("roof lining", 19);

    public static Finish Mirror { get; } = Part("mirror glass", 20);

    public static Finish Carbon { get; } = Part("carbon", 21);

    public static Finish DarkRed { get; } = Part("dark red", 22);

    public static Finish Bag { get; } = Part("canvas", 23);

    public static Finish LitHeadLamp { get; } = Part("lit headlight", 24);

    public static Finish LitTailLamp { get; } = Part("lit tail light", 25);

    public static Finish TanLeather { get; } = Part("tan leather", 26);

    public static Finish Cream { get; } = Part("cream", 27);

    public static Finish RedLeather { get; } = Part("red leather", 28);

    public static Finish GreyCloth { get; } = Part("grey cloth", 29);

    public static Finish Suede { get; } = Part("suede", 30);

    public static Finish Aluminium { get; } = Part("aluminium", 32);

    public static Finish Copper { get; } = Part("copper", 33);

    public static Finish Wood { get; } = Part("wood", 34);

    public static Finish BlueLeather { get; } = Part("blue leather", 35);

    public static Finish WhitePlastic { get; } = Part("white plastic", 36);

    public static Finish Yellow { get; } = Part("yellow", 37);

    public static Finish Cyan { get; } = Part("cyan", 38);

    public static Finish OliveCloth { get; } = Part("olive cloth", 39);

    public static Finish NightLight { get; } = Part("night light", 40);

    public static Finish SeatBelt { get; } = Part("seat belt", 41);

    public static Finish Rope { get; } = Part("rope", 43);

    public static Finish LitOrange { get; } = Part("lit orange", 44);

    private static Finish Part(string name, byte shade) => new(name, PartsMaterial, shade);
}
