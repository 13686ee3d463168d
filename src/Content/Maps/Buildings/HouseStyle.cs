namespace Duneshift.Content.Maps.Buildings;

/// <summary>The style of the houses in a region.</summary>
/// <param name="Walls">Paints to choose from.</param>
/// <param name="Roofs">Tiles to choose from.</param>
/// <param name="Slope">Rise of a roof over its half width.</param>
/// <param name="TallShare">Share of houses with two storeys.</param>
internal sealed record HouseStyle(Wall Wall, int[] Walls, int[] Roofs, float Slope, float TallShare)
{
    /// <summary>Width of a window with the wall around it, in metres.</summary>
    public float Window { get; init; } = 2.3f;

    public static HouseStyle Farmland { get; } = new(
        Wall.House, [0xDDD3BD, 0xD9B97A, 0xA65A42, 0x8FA394, 0xC98E62, 0x93A3AE, 0xE6E0D0, 0xB4674B],
        [0x84402E, 0x5E4A40, 0x4A4E55, 0x96503A, 0x6A5346], 0.95f, 0.5f);

    public static HouseStyle Seaside { get; } = new(
        Wall.Shutters, [0xF7F3EA, 0xF3E7D0, 0xF0CFA8, 0xEFB9A0, 0xF5E3A8, 0xBFD9DE, 0xF9F7F1], [0xC06A44, 0xB5603C, 0xCB7A50],
        0.5f, 0.6f);

    public static HouseStyle Desert { get; } = new(
        Wall.House, [0xD9A877, 0xC98F62, 0xE3C39A, 0xB97B55], [0x8A4B33, 0x9A7B58], 0.35f, 0.1f);
}
