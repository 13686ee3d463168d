/*
 * Paints one quick chat entry as a pressable tile. The constructor looks up the chat's picture
 * once, and whether there is one settles the size, the keycap's corner, the kind reported to the
 * filter and what is painted. ChatPanel creates the tiles, numbers and places them, and marks one
 * for the gamepad.
 */
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Customization;

namespace Duneshift.Game.Online.Screens;

/// <summary>An emoji or a line that can be said with one press.</summary>
public sealed class ChatItem : Pressable
{
    public static readonly Vector2 EmojiSize = new(142, 104);
    public static readonly Vector2 LineSize = new(444, 68);

    private readonly Texture? m_Image;
    private readonly Keycap m_Keycap;

    public ChatItem(ChatInfo chatInfo)
    {
        (ChatInfo, m_Image) = (chatInfo, chatInfo.Chat.Picture());
        Size = m_Image == null ? LineSize : EmojiSize;
        Add(m_Keycap = m_Image == null
            ? new Keycap { Dock = Anchor.Right, X = -4, Shown = false }
            : new Keycap { Dock = Anchor.BottomRight, Position = new Vector2(10, 8), Shown = false });
    }

    public ChatInfo ChatInfo { get; }

    /// <summary>The digit that says it, if any.</summary>
    public int? Digit
    {
        get;
        set
        {
            // Null leaves the text empty and hides the keycap, which is how entries after the
            // ninth look.
            field = value;
            (m_Keycap.Text, m_Keycap.Shown) = ($"{value}", value != null);
        }
    }

    /// <summary>Whether the gamepad would say it during a race, when nothing can have the focus.</summary>
    public bool IsMarked { get; set => Change(ref field, value); }

    /// <summary>Its kind.</summary>
    public ChatFilter ChatFilter => m_Image == null ? ChatFilter.Text : ChatFilter.Emoji;

    protected override void OnDraw(Painter painter)
    {
        // Opens the transform that EndTransform closes at the end, so an early return in between
        // would leave it open.
        BeginPressed(painter);
        var area = painter.Area;
        painter.Box(area, Palette.Chalk.WithAlpha(0.12f + 0.14f * Hover), Measure.InnerRadius);
        // Focus serves the result and the mark serves the race, so both get the same frame.
        if (IsFocused || IsMarked) painter.Frame(area, Palette.Orange, 3, Measure.InnerRadius);
        if (m_Image != null) painter.Picture(m_Image, Area.Around(area.Center, 76, 76), Color.White);
        else
            painter.Caption(
                area.Inset(new Edges(20, 0)), ChatInfo.Chat.Words(), TextSize.Button, FontWeight.SemiBold, Palette.Chalk, align: TextAlign.Left);
        painter.EndTransform();
    }
}
