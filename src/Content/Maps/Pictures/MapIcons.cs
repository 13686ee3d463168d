/*
 * Paints one icon for each map and puts them all into a single pack. Draw sets up a bitmap, picks
 * a scene by the map's landscape and copies the pixels into a texture. The scenes paint from back
 * to front, since later shapes cover earlier ones: sky and sun, distant forms, ground, road, and
 * then what stands beside it. Their heights are measured from Horizon, with y growing downwards.
 */
using Duneshift.Content.Building;
using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using SkiaSharp;

namespace Duneshift.Content.Maps.Pictures;

/// <summary>A small poster of each map for the menus: its road under its sky.</summary>
internal sealed class MapIcons : IPackSource
{
    private const int Width = 768;
    private const int Height = 432;
    /// <summary>
    /// 259.2 from the top, as y grows downwards; subtracting from it moves a shape up.
    /// </summary>
    private const float Horizon = Height * 0.6f;

    public IEnumerable<PackRecipe> Recipes =>
    [
        new("mapicons", pack =>
        {
            foreach (var figures in MapFigures.Read()) pack.AddTexture(Draw(figures));
        }),
    ];

    private static Texture Draw(MapFigures figures)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(bitmap);
        // Seeded with the code of the name's last character, so a map's icon comes out the same in
        // each build. The name must not be empty.
        var poster = new Poster(canvas, new Dice(figures.Name[^1]));
        // A landscape without a case of its own gets the countryside.
        switch (figures.Landscape)
        {
            case "coast": DrawCoast(poster); break;
            case "desert": DrawDesert(poster); break;
            case "city": DrawCity(poster); break;
            default: DrawCountryside(poster); break;
        }

        // Copies the pixels, because the bitmap is disposed on return.
        return Texture.FromPixels(figures.Name, Width, Height, bitmap.GetPixelSpan().ToArray());
    }

    private static void DrawCountryside(Poster poster)
    {
        poster.Sky(0xFF3F86D8, 0xFFCFE8F6);
        poster.Sun(560, 110, 42, 0xFFFFF3C4);
        poster.Hills(Horizon - 70, 40, 0xFF9CC1B4, 3);
        poster.Hills(Horizon - 30, 34, 0xFF6FA668, 4);
        poster.Hills(Horizon, 16, 0xFF4F8F3C, 6);
        poster.Ground(0xFF6FA83A, 0xFF3E7A26);
        poster.Road(0xFF4A4D52, 0xFFF4F1E8, false);
        for (var i = 0; i < 13; i++)
        {
            // Even numbers stand on the left. The way grows from 0.12 to about 0.9 and the size
            // from 18 to 136, so nearer trees are painted over farther ones.
            var side = i % 2 == 0 ? -1 : 1;
            var way = 0.12f + i / 13f * 0.85f;
            poster.Tree(Poster.Beside(side * 1.5f, way), way * 150, i % 3 == 0 ? 0xFF2F6B24 : 0xFF3F8430);
        }
    }

    private static void DrawCoast(Poster poster)
    {
        poster.Sky(0xFF5C4B9E, 0xFFFFB36B);
        poster.Sun(520, Horizon - 34, 50, 0xFFFFF0C0);
        poster.Ground(0xFFE79A5E, 0xFF1F6F8F);
        poster.Shape(0xFF3D5A48, (0, Horizon - 95), (150, Horizon - 60), (290, Horizon - 12), (370, Horizon), (0, Height));
        poster.Shape(0xFF2A3E36, (610, Horizon + 6), (660, Horizon - 14), (768, Horizon - 10), (768, Horizon + 18));
        // Each band is 20 high and as wide at its top as the next one at its foot, so the five
        // join into a tapering tower. The last ends at Horizon - 114, where the lamp begins.
        for (var band = 0; band < 5; band++)
            poster.Shape(band % 2 == 0 ? 0xFFF7F2E8 : 0xFFC2382C, (692 + band, Horizon - 14 - band * 20),
                (693 + band, Horizon - 34 - band * 20), (715 - band, Horizon - 34 - band * 20),
                (716 - band, Horizon - 14 - band * 20));
        poster.Shape(0xFFFFE9A0, (698, Horizon - 126), (698, Horizon - 114), (710, Horizon - 114), (710, Horizon - 126));
        poster.Road(0xFF43404E, 0xFFFFE3B8, true);
        // The houses step down by 12 and shrink from 44 to 24 towards the right, following the
        // slope of the headland.
        for (var i = 0; i < 6; i++)
            poster.House(50 + i * 46, Horizon - 78 + i * 12, 44 - i * 4, i % 2 == 0 ? 0xFFF4DCC0 : 0xFFE9B79A);
    }

    private static void DrawDesert(Poster poster)
    {
        poster.Sky(0xFF2E78B8, 0xFFF6DDB0);
        poster.Sun(180, 120, 40, 0xFFFFFBE0);
        poster.Mesa(470, Horizon, 260, 105, 0xFFD98A5C);
        poster.Mesa(90, Horizon, 210, 78, 0xFFC9764A);
        poster.Mesa(640, Horizon + 4, 190, 150, 0xFFB2562F);
        poster.Ground(0xFFE0A262, 0xFFB8652F);
        poster.Road(0xFF57504C, 0xFFF0C85A, true);
        // Listed from far to near, so that larger cacti cover smaller ones: sizes run from 42 to
        // 102.
        foreach (var (x, way) in (ReadOnlySpan<(float, float)>)[(-2.2f, 0.35f), (2.6f, 0.45f), (-1.9f, 0.7f), (2, 0.85f)])
            poster.Cactus(Poster.Beside(x, way), way * 120, 0xFF3E6B38);
    }

    private static void DrawCity(Poster poster)
    {
        poster.Sky(0xFF0D1030, 0xFF7A3B6E);
        poster.Sun(600, 80, 22, 0xFFF4EAD2);
        poster.Towers(26, 60, 150, 0xFF3B2A55, false);
        poster.Ground(0xFF2B2440, 0xFF14121F);
        poster.Road(0xFF26242F, 0xFFF4E6C8, false);
        poster.Towers(12, 130, 300, 0xFF1D1930, true);
        // The way runs from 0.15 to 0.99, which lifts the lanterns from about 237 to 111 as they
        // come nearer.
        for (var i = 0; i < 7; i++) poster.Lanterns(Horizon - 150 * (0.15f + i * 0.14f), 0.15f + i * 0.14f);
    }
}
