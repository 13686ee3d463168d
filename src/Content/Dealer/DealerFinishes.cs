/*
 * Holds the surfaces and light colors that the hall, its stage, its lamps and its furniture share.
 * The builders name a finish with each shape they add, while White and Warm also serve, scaled by
 * a strength, as the light of lamps beside the glowing faces. The floor and the city take pictures
 * from Turntable and CityView, which are painted by the time this class is initialized.
 */
using Duneshift.Content.Modelling;
using Duneshift.Content.Rooms;
using Duneshift.Engine.Drawing;
using static Duneshift.Content.Rooms.RoomFinish;

namespace Duneshift.Content.Dealer;

internal static class DealerFinishes
{
    /// <summary>
    /// Must stay above WhiteLight, as Warm must stay above WarmLight: static initializers run in
    /// textual order, so a color declared later would still be zero there.
    /// </summary>
    public static readonly Vector3 White = new(17, 16.6f, 15.8f);

    public static readonly Vector3 Warm = new(30, 17, 7);

    /// <summary>
    /// MarksPlace maps x from -3 to 3 metres onto 0 to 1 in the marks picture, so its painted
    /// circles land on the stage in the middle.
    /// </summary>
    public static Finish Floor { get; } = new("floor", new Material("Floor", "RoomFloor")
        .Set("Color", new Vector4(0.62f, 0.61f, 0.59f, 1)).Set("ColorMap", SurfacePictures.Marble).Set("Span", 4)
        .Set("MarksMap", Turntable.Marks).Set("MarksPlace", Turntable.MarksPlace).Switch("FLOOR"));

    public static Finish Ceiling { get; } = Matte("Ceiling", 0.74f, 0.73f, 0.71f);

    public static Finish Plaster { get; } = Matte("Plaster", 0.8f, 0.785f, 0.75f);

    public static Finish Dark { get; } = Matte("Dark wall", 0.055f, 0.052f, 0.05f);

    public static Finish Walnut { get; } = Matte("Walnut", 0.3f, 0.265f, 0.24f, SurfacePictures.Planks, 1.6f);

    public static Finish Brass { get; } = Glossy("Brass", 0.6f, 0.36f, 0.13f, 0.3f, metal: 0.65f);

    public static Finish Leather { get; } = Glossy("Leather", 0.22f, 0.085f, 0.035f, 0.55f);

    public static Finish Leaf { get; } = Matte("Leaf", 0.045f, 0.11f, 0.03f);

    public static Finish WhiteLight { get; } = Shining("White light", White.X, White.Y, White.Z);

    public static Finish WarmLight { get; } = Shining("Warm light", Warm.X, Warm.Y, Warm.Z);

    public static Finish City { get; } = Shining("City at dusk", 0.85f, 0.85f, 0.85f, CityView.Picture);

    /// <summary>The colors of the paint samples on the wall.</summary>
    public static Finish[] Paints { get; } =
    [
        Glossy("Orange sample", 0.7f, 0.1f, 0.008f, 0.25f), Glossy("Red sample", 0.45f, 0.012f, 0.014f, 0.25f),
        Glossy("Yellow sample", 0.8f, 0.45f, 0.02f, 0.25f), Glossy("Blue sample", 0.02f, 0.05f, 0.22f, 0.25f),
        Glossy("White sample", 0.62f, 0.62f, 0.6f, 0.25f), Glossy("Grey sample", 0.24f, 0.25f, 0.27f, 0.25f),
        Glossy("Green sample", 0.1f, 0.26f, 0.06f, 0.25f), Glossy("Black sample", 0.02f, 0.02f, 0.022f, 0.25f),
    ];
}
