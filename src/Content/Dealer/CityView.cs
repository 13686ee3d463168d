/*
 * Paints the city once, when the class is first used, by giving Paint the function that colors a
 * single point. Look mixes a sky by height, lays the rows of towers over it from the farthest to
 * the nearest, and adds what Window returns for the tower at that point. Roofs and lit panes come
 * from Chance with seeds made of tower, row and floor.
 */
using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using static Duneshift.Content.Rooms.Grain;

namespace Duneshift.Content.Dealer;

/// <summary>The view from the showroom's windows: three rows of towers after sunset.</summary>
internal static class CityView
{
    private const int Rows = 3;

    public static Texture Picture { get; } = Paint("City", 1024, 1024, Look);

    private static Vector3 Look(float u, float v)
    {
        var height = 1 - v;
        var sky = Vector3.Lerp(new Vector3(0.98f, 0.46f, 0.22f), new Vector3(0.36f, 0.28f, 0.46f), Blend.Step(0.1f, 0.42f, height));
        sky = Vector3.Lerp(sky, new Vector3(0.05f, 0.09f, 0.24f), Blend.Step(0.3f, 0.95f, height));
        var color = sky;
        for (var row = 0; row < Rows; row++)
        {
            var towers = 64 - row * 16;
            var tower = (int)(u * towers);
            var across = u * towers - tower;
            // Farther rows start higher, so they show above the nearer ones: with both chances at
            // 0, row 0 ends at 0.19 and row 2 at 0.076.
            var roof = (0.1f + 0.34f * Chance(tower, row, 71) * Chance(tower, row, 77)) * (1 - 0.12f * row) + (Rows - 1 - row) * 0.045f;
            if (height >= roof || across <= 0.05f) continue;
            color = Vector3.Lerp(new Vector3(0.03f, 0.03f, 0.05f), sky * 0.55f, 0.62f - 0.28f * row) + Window(across, height, tower, row);
        }

        return color;
    }

    private static Vector3 Window(float across, float height, int tower, int row)
    {
        const int columns = 9;
        const int floors = 190;
        var (column, floor) = ((int)(across * columns), (int)(height * floors));
        // The factor 19 exceeds the nine columns, so towers of a row share no seed: tower 3,
        // column 2 gives 59.
        if (across * columns - column < 0.3f || height * floors - floor < 0.4f || Chance(tower * 19 + column, floor, 72 + row) < 0.72f) return Vector3.Zero;
        return new Vector3(1, 0.66f, 0.32f) * ((0.25f + 0.5f * Chance(column, floor, tower)) * (0.4f + 0.3f * row));
    }
}
