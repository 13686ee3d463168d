/*
 * Keeps a label, hidden at first, up to date with the drawing rate.
 */
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Race.Interface;

/// <summary>How many pictures a second are drawn, for developers.</summary>
public sealed class FrameRateLabel : Label
{
    public FrameRateLabel()
    {
        (Dock, Position, Size, Shown) = (Anchor.BottomRight, new Vector2(-16, 8), new Vector2(160, 28), false);
        (FontSize, Align) = (TextSize.Label, TextAlign.Right);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // Renewed on every 30th frame, which keeps the number readable. The lower limit of 0.001
        // seconds prevents a division by zero.
        if (Clock.Frame % 30 == 0) Text = $"{DrawRate.Pictures / Math.Max(0.001, DrawRate.Seconds):0} FPS";
    }
}
