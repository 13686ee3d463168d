/*
 * Draws a chat text, looked up by the entry's id, into the area that LoadoutItem leaves free, with
 * Strength as its opacity.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Customization;

namespace Duneshift.Game.Menus;

internal sealed class ChatProfileItem(ExpressionEquipment entry) : LoadoutItem(entry, new Vector2(756, 72))
{
    protected override void DrawContent(Painter painter, in Area area) => painter.Caption(
        area, ((Chat)Entry.Id).Words(), TextSize.Button, FontWeight.SemiBold, Palette.Chalk.WithAlpha(Strength), align: TextAlign.Left);
}
