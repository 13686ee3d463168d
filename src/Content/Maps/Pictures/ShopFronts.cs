/*
 * Paints twelve shop fronts and twelve further name boards into one bitmap and copies it into a
 * texture, once, when the class is initialised. Front moves and clips the canvas to one square,
 * then lays down the name, the wall, the goods, the door and the frame, each over the last. The
 * goods come from a callback that works in coordinates from 0 to 384 within that square. All
 * fronts share one dice with a fixed seed, so the picture is the same each time, but one more or
 * one fewer draw in a front changes those after it.
 */
using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Typography;
using SkiaSharp;

namespace Duneshift.Content.Maps.Pictures;

/// <summary>
/// Windows and names of shops, side by side in one picture of 4 × 3 fronts with a second name for each below. The shader "Shop"
/// uses the same numbers, and cuts out the name and the window.
/// </summary>
internal sealed class ShopFronts : IDisposable
{
    private const int Columns = 4;
    private const int Rows = 3;

    /// <summary>A front is a square with sides of this many pixels.</summary>
    private const int Size = 384;

    /// <summary>The height of a second name.</summary>
    private const int NameSize = Size / 4;

    /// <summary>
    /// Heights within a front, from its top: the name board lies above the ceiling, and the goods
    /// between ceiling and floor.
    /// </summary>
    private const float Ceiling = 92, Counter = 262, Floor = 346;

    private const uint Frame = 0xFF2C2826;

    private static readonly uint[] m_Bread = [0xFFC98A45, 0xFFB5702E, 0xFFE0B070, 0xFF9A5A26];
    private static readonly uint[] m_Bright = [0xFFD8453A, 0xFF2E7FB8, 0xFFE9B23C, 0xFF3E9A6A, 0xFFEDE6D8, 0xFF7A4A9C];
    private static readonly uint[] m_Calm = [0xFF6E4B3A, 0xFF35566B, 0xFFB08D57, 0xFF7D8F7A, 0xFFC9BDA8, 0xFF8A3B36];

    /// <summary>
    /// The bitmap is 1536 × 1440: three rows of fronts take the upper 1152 pixels, three rows of
    /// second names the other 288. The colour type fixes the byte order as red, green, blue, alpha.
    /// </summary>
    private readonly SKBitmap m_Bitmap = new(new SKImageInfo(
        Size * Columns, (Size + NameSize) * Rows, SKColorType.Rgba8888, SKAlphaType.Opaque));
    private readonly SKCanvas m_Canvas;
    private readonly Dice m_Dice = new(17);

    private ShopFronts() => m_Canvas = new SKCanvas(m_Bitmap);

    /// <summary>
    /// Has to stay below the colour arrays: static initialisers run in the order of the text, and
    /// Paint already reads those arrays.
    /// </summary>
    public static Texture Picture { get; } = Paint();

    public void Dispose()
    {
        // The canvas goes first, since it draws into the memory of the bitmap.
        m_Canvas.Dispose();
        m_Bitmap.Dispose();
    }

    private static Texture Paint()
    {
        using var fronts = new ShopFronts();
        // The colours are those of the letters, the board and the wall. The last argument runs
        // later, inside Front, when the canvas has been moved to this shop.
        fronts.Front(0, "Warm Crusts", 0xFFF6E3C0, 0xFF5A2E1A, 0xFFE8B878, () => fronts.Shelves(m_Bread, 34, fronts.Loaf));
        fronts.Front(1, "Three Hats", 0xFFFFFFFF, 0xFF1F2A44, 0xFFE9DCCB, fronts.Clothes);
        fronts.Front(2, "Books & Owls", 0xFFFFE9A8, 0xFF17402F, 0xFFC98F55, () => fronts.Shelves(m_Calm, 9, fronts.Book));
        fronts.Front(3, "Blue Kettle", 0xFFBFE6FF, 0xFF14304A, 0xFFD99A5C, fronts.Guests);
        fronts.Front(4, "Ferns", 0xFFD9F2B4, 0xFF20301C, 0xFFDCE3C8, () => fronts.Shelves([0xFF3F7A35, 0xFF5C9440, 0xFF2F6440], 46, fronts.Plant));
        fronts.Front(5, "Noodle Moon", 0xFFFFD35A, 0xFF7A1414, 0xFFE07A3C, fronts.Guests);
        fronts.Front(6, "Sunday Laundry", 0xFF1D5F8C, 0xFFE6EEF2, 0xFFBFDDE8, fronts.Washers);
        fronts.Front(7, "Sweet Jars", 0xFFFFFFFF, 0xFFC23A6B, 0xFFF7D3D8, () => fronts.Shelves(m_Bright, 26, fronts.Jar));
        fronts.Front(8, "Lampshades", 0xFFFFF0C4, 0xFF2A2320, 0xFFB98A5E, fronts.Lamps);
        fronts.Front(9, "Old Records", 0xFFFFB03C, 0xFF23202B, 0xFFA98BB5, () => fronts.Shelves(m_Bright, 54, fronts.Record));
        fronts.Front(10, "Coats & Co", 0xFFEADFC8, 0xFF3A2430, 0xFFD8C4B0, fronts.Clothes);
        fronts.Front(11, "Corner Pizza", 0xFFFFFFFF, 0xFF1E6B3C, 0xFFF0C080, fronts.Guests);
        // The order is that of the fronts above: the name at index i ends up in the column and row
        // of front i.
        fronts.SecondNames(
            ("Flour & Sun", 0xFF4A2A12, 0xFFF2CE8A), ("Velvet Lane", 0xFFF6D8E4, 0xFF5A1F3C), ("Second Page", 0xFF2A2018, 0xFFE4D6B8),
            ("Cup of Fog", 0xFFFFFFFF, 0xFF7A5238), ("Moss & Petal", 0xFF24451E, 0xFFE6EFD2), ("Red Ladle", 0xFFFFF0D8, 0xFFB8301E),
            ("Bubble Bay", 0xFFFFFFFF, 0xFF1C7F96), ("Toffee Corner", 0xFFFFD27A, 0xFF4E2614), ("Glow Worm", 0xFF2A2320, 0xFFF4C542),
            ("Side B", 0xFFFFFFFF, 0xFF5B2C83), ("Warm Buttons", 0xFFFFFFFF, 0xFF2F5C54), ("Hot Slice", 0xFFFFE06A, 0xFFA3201A));
        // ToArray copies the pixels, since the bitmap is disposed when this method returns.
        return Texture.FromPixels("ShopFronts_Data", fronts.m_Bitmap.Width, fronts.m_Bitmap.Height, fronts.m_Bitmap.GetPixelSpan().ToArray(),
            isColor: false);
    }

    private void Front(int number, string name, uint letters, uint board, uint wall, Action fill)
    {
        m_Canvas.Save();
        // Number 6, for example, is in column 2 and row 1, so its corner is at (768, 384).
        m_Canvas.Translate(number % Columns * Size, number / Columns * Size);
        // Goods may run over the side of their shop; the clip keeps them out of the next one.
        m_Canvas.ClipRect(new SKRect(0, 0, Size, Size));
        WriteName(name, letters, board);

        // Lamps under the ceiling light the wall behind the goods, and less of the floor.
        Box(0, Ceiling, Size, Floor, wall);
        using var light = new SKPaint();
        // White fades out at 35% of the way down, near y 181, and from there the wall darkens to
        // the floor. As the goods are drawn later, they are not shaded.
        light.Shader = SKShader.CreateLinearGradient(new SKPoint(0, Ceiling), new SKPoint(0, Floor),
            [new SKColor(0x30FFFFFF), new SKColor(0x00000000), new SKColor(0x90100804)], [0, 0.35f, 1], SKShaderTileMode.Clamp);
        m_Canvas.DrawRect(0, Ceiling, Size, Floor - Ceiling, light);
        for (var x = 60; x < Size; x += 88) Round(x, Ceiling + 12, 12, 5, 0xFFFFFFFF);
        fill();
        // Comes after the goods, since its glass is a translucent layer over them. The door covers
        // 40 to 126 or 258 to 344, which is clear of the posts at both sides.
        AddDoor(m_Dice.Chance(0.5f) ? 40 : 258);
        foreach (var x in (ReadOnlySpan<float>)[15, Size - 25]) Box(x, Ceiling, x + 10, Size, Frame);
        Box(0, Ceiling - 4, Size, Ceiling + 6, Frame);
        m_Canvas.Restore();
    }

    /// <summary>Other names for shops with the same windows, since a street is long.</summary>
    private void SecondNames(params ReadOnlySpan<(string Name, uint Letters, uint Board)> names)
    {
        for (var i = 0; i < names.Length; i++)
        {
            m_Canvas.Save();
            // Name 5, for example, starts at (384, 1248), in the second row below the fronts.
            m_Canvas.Translate(i % Columns * Size, Rows * Size + i / Columns * NameSize);
            m_Canvas.ClipRect(new SKRect(0, 0, Size, NameSize));
            WriteName(names[i].Name, names[i].Letters, names[i].Board);
            m_Canvas.Restore();
        }
    }

    private void WriteName(string name, uint letters, uint board)
    {
        // Clear fills the current clip, so callers have to set one first; without it, this would
        // wipe all that is painted so far.
        m_Canvas.Clear(new SKColor(board));
        using var font = InterFont.Bold(40);
        // Only shrinks: a name 400 pixels wide at size 40 gets size 30, while a short one stays as
        // it is.
        font.Size *= MathF.Min(1, 300 / font.MeasureText(name));
        using var ink = new SKPaint { IsAntialias = true, Color = new SKColor(letters) };
        // The baseline moves with the size, so that small and large letters are centred on about
        // the same height, 46, the middle of the board above the ceiling.
        m_Canvas.DrawText(name, Size / 2f, 46 + font.Size * 0.36f, SKTextAlign.Center, font, ink);
    }

    /// <summary>Three boards on the wall with goods of one kind.</summary>
    private void Shelves(uint[] colors, float width, Action<float, float, float, uint> put)
    {
        // Boards lie at 180, 246 and 312. Between them 59 pixels are free, enough for the tallest
        // goods at about 50.
        for (var y = 180f; y <= Floor; y += 66)
        {
            // Steps are 1 to 1.2 times the width of the goods, so neighbours never start closer
            // than one width.
            for (var x = 24 + m_Dice.Range(0, 6); x < Size - 24; x += width * m_Dice.Range(1, 1.2f))
                if (m_Dice.Chance(0.92f)) put(x + width / 2, y, width, m_Dice.Pick<uint>(colors));
            // Drawn after the goods, as loaves reach 2 pixels below the top of the board and have
            // to be covered there.
            Box(16, y, Size - 16, y + 7, 0xFF4A3426);
        }
    }

    private void Loaf(float x, float y, float width, uint color)
    {
        Round(x, y - 9, width * 0.46f, 11, color);
        for (var cut = -1; cut <= 1; cut++) Line(x + cut * 8 - 3, y - 12, x + cut * 8 + 3, y - 17, 2.5f, 0xFFF4DDB0);
    }

    private void Book(float x, float y, float width, uint color)
    {
        var height = m_Dice.Range(34, 50);
        // One pixel less than the width leaves a thin gap between books that stand side by side.
        Box(x - width / 2, y - height, x + width / 2 - 1, y, color);
        Box(x - width / 2, y - height + 7, x + width / 2 - 1, y - height + 10, 0xB0F0E0B0);
    }

    private void Plant(float x, float y, float width, uint color)
    {
        for (var i = 0; i < 13; i++)
        {
            // The angles are negative because y grows downwards. They fan the leaves from about 7°
            // on the right over the top to 160° on the left.
            var (sin, cos) = MathF.SinCos(-MathF.PI * (0.04f + i / 13f * 0.92f));
            Line(x, y - 16, x + cos * width * 0.5f, y - 18 + sin * m_Dice.Range(18, 32), 5, color);
        }

        // The pot covers the lower ends of the leaves, which start 2 pixels below its rim.
        Box(x - 11, y - 18, x + 11, y, 0xFFB8603C);
    }

    private void Jar(float x, float y, float width, uint color)
    {
        var half = width * 0.42f;
        Box(x - half, y - 34, x + half, y, 0x90FFFFFF);
        // The contents are 2 pixels narrower than the glass at either side, so a pale rim stays
        // visible.
        Box(x - half + 2, y - m_Dice.Range(18, 30), x + half - 2, y - 2, color);
        Box(x - half + 2, y - 41, x + half - 2, y - 34, 0xFF8A6A4A);
    }

    private void Record(float x, float y, float width, uint color)
    {
        // At the width of 54 that Paint passes, the sleeve is almost square, about 50 by 50.
        Box(x - width * 0.46f, y - 50, x + width * 0.46f, y, color);
        Round(x, y - 25, 18, 18, 0xFF18161C);
        Round(x, y - 25, 6, 6, 0xFFF0E0C0);
    }

    /// <summary>Figures in coats and dresses before a rail with more of them.</summary>
    private void Clothes()
    {
        Box(20, 140, Size - 20, 144, 0xFF54504C);
        for (var x = 30f; x < Size - 30; x += 13) Box(x, 144, x + 11, m_Dice.Range(200, 236), m_Dice.Pick<uint>(m_Calm));
        // Four figures, at 74, 153, 232 and 311, in front of the clothes on the rail.
        for (var x = 74f; x < Size; x += 79)
        {
            var color = m_Dice.Pick<uint>(m_Bright);
            Round(x, 148, 10, 13, 0xFFE8D8C4);
            Box(x - 4, 156, x + 4, 170, 0xFFE8D8C4);
            // Clockwise from the left shoulder: 42 pixels wide there, 30 at the waist and 54 at
            // the hem.
            Shape(color, x - 21, 172, x + 21, 172, x + 15, 222, x + 27, 296, x - 27, 296, x - 15, 222);
            Line(x - 21, 176, x - 29, 232, 9, color);
            Line(x + 21, 176, x + 29, 232, 9, color);
            Box(x - 15, 220, x + 15, 226, 0xFF2A2422);
            Box(x - 9, 296, x - 4, Floor, 0xFF3A3432);
            Box(x + 4, 296, x + 9, Floor, 0xFF3A3432);
        }
    }

    /// <summary>People at a bar under hanging lamps.</summary>
    private void Guests()
    {
        Box(30, 150, Size - 30, 154, 0xFF4A3426);
        for (var x = 36f; x < Size - 36; x += 15) Box(x, m_Dice.Range(124, 134), x + 8, 150, m_Dice.Pick<uint>(m_Calm));
        // Same start and step as the lamps that Front puts under the ceiling, so each cord hangs
        // from one of them.
        for (var x = 60f; x < Size; x += 88)
        {
            Line(x, Ceiling, x, 168, 2, 0xFF2A2420);
            Shape(0xFFFFE9B0, x - 6, 166, x + 6, 166, x + 20, 186, x - 20, 186);
        }

        for (var x = 52f; x < Size - 20; x += m_Dice.Range(46, 74))
        {
            Round(x, 216, 11, 14, m_Dice.Pick<uint>([0xFFC98F6A, 0xFF8A5A40, 0xFFE0B090]));
            // Hair overlaps the upper part of the face, so it has to follow it.
            Round(x, 208, 12, 9, m_Dice.Pick<uint>([0xFF2A1C16, 0xFF5A3A22, 0xFF9A7040]));
            Round(x, 258, 24, 28, m_Dice.Pick<uint>(m_Calm));
        }

        // The bar hides the guests from 262 down; their bodies reach to 286 and would otherwise
        // end in the air.
        Box(0, Counter, Size, Counter + 9, 0xFFE0C49A);
        Box(0, Counter + 9, Size, Floor, 0xFF5A3A28);
        for (var x = 44f; x < Size; x += 58) Box(x, Counter - 12, x + 13, Counter, 0xFFF4F0E8);
    }

    private void Washers()
    {
        // Two rows, at 150 and 248, of four machines each; the lower row ends at 340, just above
        // the floor.
        for (var y = 150f; y < 300; y += 98)
        {
            for (var x = 22f; x < Size - 60; x += 86)
            {
                Box(x, y, x + 80, y + 92, 0xFFF2F4F4);
                Box(x + 8, y + 7, x + 50, y + 15, 0xFF7FA8BC);
                Round(x + 40, y + 53, 31, 31, 0xFF9AA6AC);
                Round(x + 40, y + 53, 25, 25, 0xFF24404E);
                Round(x + 36, y + 62, 17, 12, m_Dice.Pick<uint>(m_Bright));
            }
        }
    }

    private void Lamps()
    {
        for (var x = 40f; x < Size; x += 50)
        {
            var (y, width) = (m_Dice.Range(150, 210), m_Dice.Range(14, 24));
            Line(x, Ceiling, x, y, 2, 0xFF2A2420);
            // The glow is translucent and lies under the shade, which therefore keeps its full
            // colour.
            Round(x, y + 14, width * 1.7f, 30, 0x50FFE8A0);
            Shape(m_Dice.Pick<uint>([0xFFFFE6A8, 0xFFFFC870, 0xFFFFF4DC, 0xFFF0A070]),
                x - width * 0.5f, y, x + width * 0.5f, y, x + width, y + 26, x - width, y + 26);
        }

        Box(16, 300, Size - 16, 308, 0xFF4A3426);
        for (var x = 50f; x < Size; x += 70)
        {
            Line(x, 270, x, 300, 5, m_Dice.Pick<uint>(m_Bright));
            // The shade reaches down to 274 and covers the top of the stem at 270.
            Shape(0xFFFFEFC8, x - 12, 244, x + 12, 244, x + 24, 274, x - 24, 274);
        }
    }

    /// <summary>A door of glass, through which the shop is visible.</summary>
    private void AddDoor(float x)
    {
        const float width = 86, top = 148;
        Box(x, top, x + width, Floor, 0x40C8E0F0);
        Box(x, Ceiling, x + 6, Size, Frame);
        Box(x + width - 6, Ceiling, x + width, Size, Frame);
        Box(x, top, x + width, top + 7, Frame);
        // The solid lower panel covers the glass from 318 down, so the shop is seen between 155
        // and 318.
        Box(x, 318, x + width, Size, Frame);
        Box(x + width - 18, 232, x + width - 13, 268, 0xFFE0C080);
    }

    private void Box(float left, float top, float right, float bottom, uint color)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(color) };
        m_Canvas.DrawRect(new SKRect(left, top, right, bottom), paint);
    }

    /// <summary>
    /// Width and height are radii from the middle, not full sizes: 18 gives a disc 36 pixels
    /// across.
    /// </summary>
    private void Round(float x, float y, float width, float height, uint color)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(color) };
        m_Canvas.DrawOval(x, y, width, height, paint);
    }

    private void Line(float x, float y, float toX, float toY, float width, uint color)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(color), StrokeWidth = width };
        m_Canvas.DrawLine(x, y, toX, toY, paint);
    }

    /// <summary>
    /// Corners are pairs of x and y in order round the edge. An odd count throws at the last pair,
    /// and an empty list at the first.
    /// </summary>
    private void Shape(uint color, params ReadOnlySpan<float> corners)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(corners[0], corners[1]);
        for (var i = 2; i < corners.Length; i += 2) builder.LineTo(corners[i], corners[i + 1]);
        using var path = builder.Detach();
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(color) };
        m_Canvas.DrawPath(path, paint);
    }
}
