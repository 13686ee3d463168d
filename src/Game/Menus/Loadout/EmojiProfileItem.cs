using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Packs;
using Duneshift.Game.Customization;

namespace Duneshift.Game.Menus;

public sealed class EmojiProfileItem(ExpressionEquipment entry) : LoadoutItem(entry, new Vector2(346, 102))
{
    /// <summary>The picture of an emoji, nothing for other chats.</summary>
    public static Texture? PictureOf(int chat) =>
        PackLibrary.Load("emojis") is { } pictures && pictures.Has($"{(Chat)chat}.png") ? pictures.Texture($"{(Chat)chat}") : null;

    protected override void DrawContent(Painter painter, in Area area)
    {
        if (PictureOf(Entry.Id) is { } picture)
            painter.Picture(picture, Area.Around(new Vector2(area.X + 42, area.Center.Y), 76, 76),
                Color.White.WithAlpha(Strength), keepsAspect: true);
    }
}
