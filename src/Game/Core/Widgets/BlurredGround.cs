/*
 * Turns a picture into a tiny blurred texture and stretches it over the whole area. Show averages
 * the picture into a grid of 48 by 27 cells, smears that grid three times and starts a fade.
 * OnDraw layers the panel color, the previous texture while the fade runs, and the new one with
 * the fade as its alpha. A null picture fades to the plain panel color.
 */
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Core.Widgets;

/// <summary>
/// A blurred picture behind a whole screen, on which texts are readable. A new picture fades in over the last one.
/// </summary>
public sealed class BlurredGround : Element
{
    private const float FadeSeconds = 0.3f;

    /// <summary>The picture is reduced to so few pixels that it looks blurred when it fills the screen.</summary>
    private const int Columns = 48;
    private const int Rows = 27;
    private const int Passes = 3;

    private Texture? m_Shown;
    private Texture? m_Soft;
    private Texture? m_LastSoft;
    private Tween? m_Fading;

    public BlurredGround() => (Anchor, CatchesPointers) = (Anchor.Fill, true);

    private float Fade { get; set => Change(ref field, value); } = 1;

    public void Show(Texture? picture)
    {
        // The source picture is compared, not the blurred one, so showing the same picture again
        // neither repeats the blurring nor restarts the fade.
        if (picture == m_Shown) return;
        m_Shown = picture;
        (m_LastSoft, m_Soft, Fade) = (m_Soft, picture == null ? null : Soften(picture), 0);
        m_Fading?.Kill();
        m_Fading = Tweening.To(this, static g => g.Fade, static (g, v) => g.Fade = v, 1, FadeSeconds, realTime: true);
    }

    protected override void OnDraw(Painter painter)
    {
        painter.Box(painter.Area, Palette.Panel, 0);
        if (m_LastSoft != null && Fade < 1) painter.Picture(m_LastSoft, painter.Area, Color.White, covers: true);
        if (m_Soft != null) painter.Picture(m_Soft, painter.Area, Color.White.WithAlpha(Fade), covers: true);
    }

    private static Texture Soften(Texture picture)
    {
        var cells = new Vector3[Columns * Rows];
        for (var i = 0; i < cells.Length; i++) cells[i] = Average(picture, i % Columns, i / Columns);
        for (var pass = 0; pass < Passes; pass++) cells = Smear(cells);
        var pixels = new byte[cells.Length * 4];
        for (var i = 0; i < cells.Length; i++)
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2], pixels[i * 4 + 3]) = ((byte)cells[i].X, (byte)cells[i].Y, (byte)cells[i].Z, 255);
        return Texture.FromPixels(picture.Name + " blurred", Columns, Rows, pixels);
    }

    /// <summary>
    /// Takes 25 samples, at the centers of a 5 by 5 grid within the cell. For a picture 960 pixels
    /// wide, column 0 reads x = 2, 6, 10, 14 and 18. Each pixel has four bytes, of which the
    /// fourth, alpha, is left out.
    /// </summary>
    private static Vector3 Average(Texture picture, int column, int row)
    {
        const int samples = 5;
        var (sum, pixels) = (Vector3.Zero, picture.Pixels);
        for (var i = 0; i < samples * samples; i++)
        {
            var x = (int)((column + (i % samples + 0.5f) / samples) * picture.Width / Columns);
            var y = (int)((row + (i / samples + 0.5f) / samples) * picture.Height / Rows);
            var at = (y * picture.Width + x) * 4;
            sum += new Vector3(pixels[at], pixels[at + 1], pixels[at + 2]);
        }

        return sum / (samples * samples);
    }

    /// <summary>
    /// Replaces each cell by the mean of the 5 by 5 cells around it; k = 0 is two cells left and
    /// up, k = 24 two right and down. Clamping repeats the border cells, so the weights still add
    /// up to 1 and the edges don't darken. The result needs its own array, as later cells still
    /// read the old values.
    /// </summary>
    private static Vector3[] Smear(Vector3[] cells)
    {
        var soft = new Vector3[cells.Length];
        for (var i = 0; i < cells.Length; i++)
        {
            for (var k = 0; k < 25; k++)
            {
                var x = Math.Clamp(i % Columns + k % 5 - 2, 0, Columns - 1);
                var y = Math.Clamp(i / Columns + k / 5 - 2, 0, Rows - 1);
                soft[i] += cells[y * Columns + x] / 25;
            }
        }

        return soft;
    }
}
