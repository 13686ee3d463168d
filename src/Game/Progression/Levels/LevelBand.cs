using Duneshift.Engine;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Progression;

/// <summary>A dark band that leans across the screen, between two orange edges.</summary>
public sealed class LevelBand : Element
{
    /// <summary>How far it moves to the right for each unit up.</summary>
    public const float Lean = 0.285f;

    private const float HalfWidth = 453;
    private const float EdgeWidth = 13;

    /// <summary>0 is a closed slit, 1 the whole band.</summary>
    public float Openness { get; set => Change(ref field, value); }

    protected override void OnDraw(Painter painter)
    {
        var (area, half) = (painter.Area, HalfWidth * Openness);
        painter.Box(area, Palette.Ink.WithAlpha(0.5f * Openness), 0);
        Draw(-half, half, Palette.Panel.WithAlpha(0.98f));
        Draw(-half - EdgeWidth, -half, Palette.Orange);
        Draw(half, half + EdgeWidth, Palette.Orange);

        void Draw(float left, float right, Color color)
        {
            var (middle, lean) = (area.Center.X, Lean * area.Height / 2);
            painter.Polygon(
                [
                    new(middle + lean + left, area.Y), new(middle + lean + right, area.Y), new(middle - lean + right, area.Bottom),
                    new(middle - lean + left, area.Bottom),
                ],
                color);
        }
    }
}
