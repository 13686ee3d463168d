namespace Duneshift.Content.Maps.Buildings;

/// <summary>How people build in a region.</summary>
/// <param name="Walls">Paints to choose from.</param>
/// <param name="Roofs">Tiles to choose from.</param>
/// <param name="Slope">Rise of a roof over its half width.</param>
/// <param name="TallShare">Share of houses with two storeys.</param>
internal sealed record HouseStyle(Wall Wall, int[] Walls, int[] Roofs, float Slope, float TallShare)
{
    /// <summary>Width that a window with its piece of wall takes.</summary>
    public float Window { get; init; } = 2.3f;

    public static HouseStyle Farmland { get; } = new(
        Wall.House, [0xF1EBDD, 0xE9D9B8, 0xD9C3A0, 0xC9D2C4, 0xE3B99A, 0xB9836A, 0xF4F1E8], [0x9C4A35, 0x7D4336, 0x5B5F66, 0xA85A3A, 0x6D3B30], 0.95f, 0.5f);

    public static HouseStyle Seaside { get; } = new(
        Wall.Shutters, [0xF7F3EA, 0xF3E7D0, 0xF0CFA8, 0xEFB9A0, 0xF5E3A8, 0xBFD9DE, 0xF9F7F1], [0xC06A44, 0xB5603C, 0xCB7A50], 0.5f, 0.6f);

    public static HouseStyle Desert { get; } = new(
        Wall.House, [0xD9A877, 0xC98F62, 0xE3C39A, 0xB97B55], [0x8A4B33, 0x9A7B58], 0.35f, 0.1f);
}
