/*
 * Draws a panel with a grid of nine slots and puts the given emojis into them in order.
 * ChangePreview looks up the pictures once, so that OnDraw only has to place them.
 */
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Game.Customization;

namespace Duneshift.Game.Menus;

/// <summary>Shows the emojis as they will be offered in a race.</summary>
public sealed class EmojiPreview : Element
{
    private const float SlotSize = 118;
    private const float SlotStep = 126;

    /// <summary>
    /// May be shorter or longer than nine, and holds null for an emoji without a picture. Places in
    /// it are slot numbers.
    /// </summary>
    private Texture?[] m_PreviewImages = [];

    public EmojiPreview()
    {
        Size = new Vector2(428, 560);
        Children =
        [
            new Heading
            {
                Dock = Anchor.TopLeft, Position = new Vector2(29, -26), Size = new Vector2(370, 28),
            }.Localized("ID_InTheRace", GuiLocalize.CaseType.AllUpper),
            new Label
            {
                Dock = Anchor.TopLeft, Position = new Vector2(29, -468), Size = new Vector2(370, 76), FontSize = TextSize.Button,
                Color = Palette.Paper, Wraps = true, AlignDown = 0,
            }.Localized("ID_EmojiOrderHint"),
        ];
    }

    public void ChangePreview(IEnumerable<int> emojis)
    {
        m_PreviewImages = [.. emojis.Select(emoji => ((Chat)emoji).Picture())];
        Touch();
    }

    protected override void OnDraw(Painter painter)
    {
        painter.Box(painter.Area, new Color(17, 17, 19));
        for (var i = 0; i < 9; i++)
        {
            // Slots run from left to right, then down. Slot 5 is in column 2 and row 1, so it
            // starts at x = 29 + 2 * 126 = 281 and y = 76 + 126 = 202.
            var slot = new Area(29 + i % 3 * SlotStep, 76 + i / 3 * SlotStep, SlotSize, SlotSize);
            painter.Box(slot, Palette.Chalk.WithAlpha(0.06f), Measure.InnerRadius);
            // A place past the end gives null just like a missing picture, so the slot stays
            // empty; pictures after the ninth are not drawn.
            if (m_PreviewImages.ElementAtOrDefault(i) is { } picture)
                painter.Picture(picture, slot.Inset(20), Color.White, keepsAspect: true);
        }
    }
}
