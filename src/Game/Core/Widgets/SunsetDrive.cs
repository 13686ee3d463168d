/*
 * Paints a road scene that depends just on Distance and the element's size, so it moves only when
 * a caller changes Distance. OnDraw works from back to front: sky, sun, hills, sand, road, then
 * the center marks and posts. The order matters, because later layers cover what earlier ones
 * leave below the horizon.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Core.Widgets;

/// <summary>An animated road into the evening sun.</summary>
public sealed class SunsetDrive : Element
{
    private const int Posts = 14;
    private const float FullHeight = 1080;

    private static readonly Color m_Asphalt = new(28, 24, 34);
    private static readonly Fill m_Sky = new(new Color(46, 28, 74), new Color(255, 140, 66));
    private static readonly Fill m_Sand = new(new Color(150, 70, 52), new Color(60, 30, 44));

    /// <summary>How far the camera has moved.</summary>
    public float Distance { get; set => Change(ref field, value); }

    protected override void OnDraw(Painter painter)
    {
        // Drawn for a full screen and scaled to the element.
        var scale = painter.Area.Height / FullHeight;
        painter.Transform(Matrix3x2.CreateScale(scale));
        // An element of 960 by 540 gets a scale of 0.5 and an area of 1920 by 1080. A wider one
        // shows more scenery instead of stretching it.
        var area = new Area(0, 0, painter.Area.Width / scale, FullHeight);
        var horizon = area.Height * 0.58f;
        var far = new Vector2(area.Width / 2, horizon);
        painter.Box(area with { Height = horizon }, m_Sky, 0);
        // The center is 60 above the horizon and the radius 190, so the lowest 130 stay visible
        // until the sand covers them.
        painter.Circle(far - new Vector2(0, 60), 190, new Fill(new Color(255, 232, 150), new Color(255, 110, 60)));
        for (var i = 0; i < 9; i++)
        {
            // Remainders vary the hills without random numbers, so each keeps its shape from frame
            // to frame: i = 3 gives a width of 161 and a top of 93.
            var width = 150 + i * 47 % 130;
            var top = 60 + i * 71 % 90;
            var left = i * 240 - 60 - Distance * 4;
            painter.Polygon(
                [
                    new(left, horizon), new(left + width * 0.2f, horizon - top), new(left + width * 1.1f, horizon - top),
                    new(left + width * 1.4f, horizon),
                ],
                new Color(94, 40, 66));
        }

        painter.Box(new Area(0, horizon, area.Width, area.Height - horizon), m_Sand, 0);
        painter.Polygon(
            [far - new Vector2(8, 0), far + new Vector2(8, 0), new(area.Width * 0.92f, area.Height), new(area.Width * 0.08f, area.Height)],
            m_Asphalt);
        // The remainder in nearness runs from 0 to 1 whenever Distance grows by 0.2. Just before
        // it drops back, post i stands where post i - 1 began, so the jump isn't seen; the nearest
        // is then at a y of about 1307, past the lower edge at 1080.
        for (var i = 0; i < Posts; i++)
        {
            // Perspective: equal steps along the road get smaller towards the horizon.
            var nearness = 1 / (1 + (i + 1 - Distance * 5 % 1) * 0.9f);
            var y = horizon + (area.Height - horizon) * nearness * 1.5f;
            // Shares the factor 1.5 with y: at the lower edge, half is 0.42 of the width, just
            // like the asphalt there.
            var half = area.Width * 0.42f * nearness * 1.5f;
            // A mark lies flat, so its length shrinks with the square of nearness, while the
            // upright posts shrink in proportion.
            painter.Box(new Area(far.X - 7 * nearness, y, 14 * nearness, 70 * nearness * nearness), Palette.Chalk, 0);
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            {
                var left = far.X + side * (half + 40 * nearness);
                painter.Box(new Area(left, y - 120 * nearness, 12 * nearness, 120 * nearness), Palette.Chalk, 2);
            }
        }

        painter.EndTransform();
    }
}
