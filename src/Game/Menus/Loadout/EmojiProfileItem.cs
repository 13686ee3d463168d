/*
 * Draws an entry's emoji at the left of the area that LoadoutItem leaves free, faded by Strength;
 * without a picture, only the base row is seen.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Game.Customization;

namespace Duneshift.Game.Menus;

internal sealed class EmojiProfileItem(ExpressionEquipment entry) : LoadoutItem(entry, new Vector2(346, 102))
{
    protected override void DrawContent(Painter painter, in Area area)
    {
        if (((Chat)Entry.Id).Picture() is { } picture)
            painter.Picture(picture, Area.Around(new Vector2(area.X + 42, area.Center.Y), 76, 76),
                Color.White.WithAlpha(Strength), keepsAspect: true);
    }
}
