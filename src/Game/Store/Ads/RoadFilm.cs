using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Store;

/// <summary>An animated drive along one of the game's roads, from day to night.</summary>
public sealed class RoadFilm : Element
{
    private const float FadeSeconds = 0.7f;

    /// <summary>How much each picture is enlarged while it is shown.</summary>
    private const float Approach = 0.16f;

    /// <summary>The vanishing point of all roads, relative to the picture's size.</summary>
    private static readonly Vector2 m_Horizon = new(0.5f, 0.44f);

    public required IReadOnlyList<Texture> Pictures { get; init; }

    public required float Seconds { get; init; }

    public float Passed { get; set => Change(ref field, value); }

    protected override void OnDraw(Painter painter)
    {
        painter.Box(painter.Area, Palette.Ink, 0);
        if (Pictures.Count == 0) return;
        var each = Seconds / Pictures.Count;
        var index = Math.Min((int)(Passed / each), Pictures.Count - 1);
        Draw(painter, index, each, 1);
        // Fade over to the next one.
        var fade = 1 - ((index + 1) * each - Passed) / FadeSeconds;
        if (fade > 0 && index + 1 < Pictures.Count) Draw(painter, index + 1, each, fade);
    }

    private void Draw(Painter painter, int index, float each, float alpha)
    {
        var share = (Passed - index * each + FadeSeconds) / (each + FadeSeconds);
        var center = new Vector2(painter.Area.Width, painter.Area.Height) * m_Horizon;
        painter.Transform(Matrix3x2.CreateScale(1 + Approach * share, center));
        painter.Picture(Pictures[index], painter.Area, Color.White.WithAlpha(alpha), covers: true);
        painter.EndTransform();
    }
}
