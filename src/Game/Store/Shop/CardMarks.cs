using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Store;

/// <summary>Small marks on cards of the store.</summary>
public static class CardMarks
{
    private const float ChipWidth = 110;

    /// <summary>Draws the bonus or discount at a card's upper right corner.</summary>
    /// <param name="percent">Positive for a bonus, negative for a discount.</param>
    public static void DrawGain(Painter painter, in Area card, int percent)
    {
        if (percent == 0) return;
        var chip = new Area(card.Right - ChipWidth - 16, card.Y + 16, ChipWidth, 40);
        painter.Box(chip, Palette.Green, Measure.InnerRadius - 1);
        painter.Caption(chip.Inset(new Edges(8, 0)), (percent > 0 ? "+" : "\u2212") + Utility.TellShare(Math.Abs(percent) / 100f), 22, FontWeight.ExtraBold, Palette.Ink);
    }
}
