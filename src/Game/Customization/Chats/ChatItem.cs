/*
 * Draws one chat as a pressable tile, showing either a picture or a localized line of text. The
 * constructor looks for the picture once, and whether it was found settles the size, the
 * ChatFilter kind and what OnDraw paints.
 */
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Customization;

/// <summary>An emoji or a line that can be said with one press.</summary>
public sealed class ChatItem : Pressable
{
    public static readonly Vector2 EmojiSize = new(142, 104);
    public static readonly Vector2 LineSize = new(444, 68);

    private readonly Texture? m_Image;

    public ChatItem(ChatInfo chatInfo)
    {
        ChatInfo = chatInfo;
        var name = $"{chatInfo.Chat}";
        // A missing pack and a missing picture both give null, which makes this a text item. Has
        // is asked with the .png ending, Texture without it.
        m_Image = PackLibrary.Load("emojis") is { } emojis && emojis.Has($"{name}.png") ? emojis.Texture(name) : null;
        Size = m_Image == null ? LineSize : EmojiSize;
    }

    public ChatInfo ChatInfo { get; }

    /// <summary>Its kind.</summary>
    public ChatFilter ChatFilter => m_Image == null ? ChatFilter.Text : ChatFilter.Emoji;

    protected override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        var area = painter.Area;
        painter.Box(area, Palette.Chalk.WithAlpha(0.12f + 0.14f * Hover), Measure.InnerRadius);
        if (IsFocused) painter.Frame(area, Palette.Orange, 3, Measure.InnerRadius);
        // The picture is drawn 76 by 76 around the centre, so it doesn't fill the wider tile.
        if (m_Image != null) painter.Picture(m_Image, Area.Around(area.Center, 76, 76), Color.White);
        else
            painter.Caption(
                area.Inset(new Edges(20, 0)), Localization.Localize($"ID_Chat_{ChatInfo.Chat}"), TextSize.Button, FontWeight.SemiBold, Palette.Chalk,
                align: TextAlign.Left);
        painter.EndTransform();
    }
}
