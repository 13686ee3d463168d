using Duneshift.Engine.Interface;

namespace Duneshift.Game.Race.Interface;

/// <summary>Keeps a radar at the left between the score and the steering, however low the window is.</summary>
internal static class RadarRoom
{
    private const float Above = 140;
    private const float Below = 190;

    public static void Fit(Element radar)
    {
        var height = radar.Parent!.Height;
        var scale = MathF.Min(1, (height - Above - Below) / radar.Size.Y);
        (radar.Scale, radar.Y) = (new Vector2(scale), MathF.Max(0, Below - (height - radar.Size.Y * scale) / 2));
    }
}
