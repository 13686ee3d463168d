/*
 * Holds the finishes that the garage's builders put on their shapes, made by Matte, Glossy and
 * Shining from a colour and sometimes a picture. They are made in one pass when the class is
 * initialised, in the order of the text, so White and Warm have to stay above Tube and Bulb, which
 * read them. The pictures of ToolBoard, WallPrints and DesertView are fetched in the same pass.
 */
using Duneshift.Content.Modelling;
using Duneshift.Content.Rooms;
using static Duneshift.Content.Rooms.RoomFinish;

namespace Duneshift.Content.Garage;

internal static class GarageFinishes
{
    /// <summary>The light of the frames above the cars, and of warm bulbs.</summary>
    public static readonly Vector3 White = new(15.5f, 13.9f, 11.4f);

    /// <summary>
    /// Bulb shows this colour at full strength, while builders scale it for the light that falls on
    /// the room: 0.55 beside the number, 1.5 below the pendant. A change here shifts both.
    /// </summary>
    public static readonly Vector3 Warm = new(30, 17, 7);

    public static Finish Concrete { get; } = Matte("Concrete wall", 0.46f, 0.45f, 0.43f, SurfacePictures.Panels, 3.6f);

    public static Finish Brick { get; } = Matte("Brick", 0.55f, 0.53f, 0.5f, SurfacePictures.Bricks, 2);

    /// <summary>
    /// Covers skirting and door joints, and also the unseen blockers around the shell.
    /// </summary>
    public static Finish Dark { get; } = Matte("Dark paint", 0.05f, 0.054f, 0.062f);

    public static Finish Stripe { get; } = Matte("Stripe", 0.8f, 0.14f, 0.015f);

    public static Finish Ceiling { get; } = Matte("Ceiling", 0.1f, 0.105f, 0.115f);

    public static Finish Beam { get; } = Matte("Beam", 0.06f, 0.065f, 0.075f);

    public static Finish Rubber { get; } = Matte("Rubber", 0.03f, 0.03f, 0.032f);

    public static Finish Paper { get; } = Matte("White", 0.72f, 0.71f, 0.68f);

    public static Finish Wood { get; } = Glossy("Wood", 0.62f, 0.6f, 0.58f, 0.5f, SurfacePictures.Planks, 1.4f);

    public static Finish Charcoal { get; } = Glossy("Charcoal lacquer", 0.04f, 0.043f, 0.05f, 0.3f);

    public static Finish Orange { get; } = Glossy("Orange lacquer", 0.7f, 0.105f, 0.01f, 0.28f);

    public static Finish Red { get; } = Glossy("Red lacquer", 0.5f, 0.02f, 0.015f, 0.3f);

    public static Finish Steel { get; } = Glossy("Steel", 0.36f, 0.37f, 0.38f, 0.4f, metal: 0.5f);

    public static Finish Gold { get; } = Glossy("Gold", 0.75f, 0.48f, 0.1f, 0.25f, metal: 0.7f);

    public static Finish Leather { get; } = Glossy("Leather", 0.22f, 0.085f, 0.035f, 0.55f);

    public static Finish Frame { get; } = Matte("Window frame", 0.035f, 0.037f, 0.042f);

    public static Finish Door { get; } = Matte("Sectional door", 0.14f, 0.145f, 0.155f);

    public static Finish Tools { get; } = Matte("Tool board", 0.9f, 0.9f, 0.9f, ToolBoard.Picture);

    /// <summary>
    /// One sheet with several prints; a face chooses its part of the sheet through Picture.
    /// </summary>
    public static Finish Prints { get; } = Matte("Prints", 0.85f, 0.85f, 0.85f, WallPrints.Picture);

    public static Finish Tube { get; } = Shining("Tube light", White.X, White.Y, White.Z);

    public static Finish Bulb { get; } = Shining("Bulb", Warm.X, Warm.Y, Warm.Z);

    public static Finish Shade { get; } = Shining("Lamp shade", 3.4f, 1.9f, 0.8f);

    public static Finish BlueNeon { get; } = Shining("Blue neon", 0.3f, 7, 9);

    public static Finish OrangeNeon { get; } = Shining("Orange neon", 14, 3, 0.5f);

    /// <summary>
    /// Equal factors brighten the picture without tinting it. The door panes and the wide face
    /// behind the windows cut their parts from it through Picture.
    /// </summary>
    public static Finish Outside { get; } = Shining("Desert outside", 1.45f, 1.45f, 1.45f, DesertView.Picture);
}
