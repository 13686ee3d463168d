/*
 * Draws a titled box at a fixed place. Whether it reacts to the player follows from the action
 * given to the constructor: without one it takes no focus, shows no arrow and doesn't light up
 * under the pointer.
 */
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Menus;

/// <summary>A section of the profile with a heading. An arrow shows that a press opens more.</summary>
public sealed class ProfileCard : Pressable
{
    private const float SideMargin = 20;

    private readonly bool m_HasMore;

    /// <summary>
    /// Here y counts downwards from the top, so 378 becomes a Position of -378.
    /// </summary>
    public ProfileCard(float x, float y, float width, float height, string title, Action? more = null)
    {
        (Dock, Position, Size) = (Anchor.TopLeft, new Vector2(x, -y), new Vector2(width, height));
        (m_HasMore, TakesFocus) = (more != null, more != null);
        if (more != null) Clicked += more;
        Add(new Heading
        {
            Dock = Anchor.TopLeft, Position = new Vector2(SideMargin, -18), Size = new Vector2(width - 3 * SideMargin, 26),
        }.Localized(title, GuiLocalize.CaseType.AllUpper));
    }

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        // A card with more behind it goes from an alpha of 0.06 to 0.11 as Hover goes from 0 to 1.
        painter.Box(area, Palette.Chalk.WithAlpha(0.06f + (m_HasMore ? 0.05f * Hover : 0)));
        if (IsFocused) painter.Frame(area, Palette.Orange, 3);
        if (m_HasMore) painter.Icon(Icons.Right, new System.Numerics.Vector2(area.Right - 32, 31), 24, Palette.Paper);
    }
}
