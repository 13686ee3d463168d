/*
 * Draws the plate behind the shop's window, with its text as a caption on a golden strip; setting
 * the text goes through Change, as for other drawn properties.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Store;

/// <summary>The background of the shop's window, with a strip that says that no real money is involved.</summary>
public sealed class CheckoutPlate : Element, IHasText
{
    private const float StripHeight = 68;

    private static readonly Color m_Ground = new(38, 38, 41);

    /// <summary>
    /// Keeps presses on the plate from reaching what lies beneath it.
    /// </summary>
    public CheckoutPlate() => CatchesPointers = true;

    public string Text { get; set => Change(ref field, value); } = "";

    protected override float Overhang => 56;

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        var strip = area with { Height = StripHeight };
        painter.Shadow(area);
        painter.Box(area, m_Ground);
        // The strip is drawn with square corners, so it is clipped to the plate's rounded outline.
        painter.Clip(area, Measure.Radius);
        painter.Box(strip, Palette.Gold, 0);
        painter.EndClip();
        painter.Caption(strip.Inset(new Edges(24, 0)), Text, TextSize.Button, FontWeight.ExtraBold, Palette.Ink, Icons.Receipt);
    }
}
