using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Customization;

namespace Duneshift.Game.Online.Screens;

/// <summary>A speech bubble with a chat text or emoji, which disappears after a while.</summary>
public sealed class PlayerMessagePanel : Element
{
    private const float Padding = 12;
    private const float PhotoSize = 68;
    private const float EmojiSize = 100;
    private const float TailWidth = 36;
    private const float TailHeight = 24;
    private const float PopSeconds = 0.3f;
    private const float ReadSeconds = 1.5f;

    private string m_Line = "";
    private Texture? m_Emoji;
    private DriverName m_Name;
    private Texture? m_Photo;
    private Texture? m_Flag;
    private Sequence? m_MessageSequence;

    public PlayerMessagePanel() => (Pivot, Scale, Shown) = (new Vector2(0.5f, 0), Vector2.Zero, false);

    /// <summary>Says who speaks, for bubbles that don't hang at their own racer.</summary>
    public bool NamesSpeaker { get; init; }

    /// <summary>Points down to the speaker.</summary>
    public bool HasTail { get; init; } = true;

    private float HeadWidth => NamesSpeaker ? PhotoSize + Padding : 0;

    protected override float Overhang => 56;

    /// <param name="country">By the UN's numbers.</param>
    public void UpdateSpeaker(DriverName name, Texture? photo, int country)
    {
        (m_Name, m_Photo) = (name, photo);
        m_Flag = CountryManager.Instance.GetFlag(country);
        Touch();
    }

    /// <summary>A new message takes the place of the last one.</summary>
    public void Say(ChatInfo chat)
    {
        UpdatePanel(chat);
        m_MessageSequence?.Kill();
        (Scale, Shown) = (Vector2.Zero, true);
        m_MessageSequence = new Sequence()
            .Append(this.ScaleTo(1, PopSeconds).With(Ease.OutBack))
            .AppendInterval(ReadSeconds)
            .Append(this.ScaleTo(0, PopSeconds))
            .AppendCallback(() => Shown = false);
    }

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area with { Height = painter.Area.Height - TailHeight };
        painter.Shadow(area, 0.5f, 22, 8);
        painter.Box(area, Palette.Chalk);
        if (HasTail)
            painter.Polygon(
                [
                    new(area.Center.X - TailWidth / 2, area.Bottom - 1), new(area.Center.X + TailWidth / 2, area.Bottom - 1),
                    new(area.Center.X, area.Bottom + TailHeight),
                ],
                Palette.Chalk, 2);
        if (NamesSpeaker) DrawSpeaker(painter, area);
        var left = area.X + Padding + HeadWidth;
        if (m_Emoji != null) painter.Picture(m_Emoji, new Area(left, area.Bottom - EmojiSize - 8, EmojiSize, EmojiSize), Color.White);
        else
        {
            var line = Lay();
            painter.Text(line, new Vector2(left + 4, NamesSpeaker ? 38 : area.Center.Y - line.Height / 2), Palette.Ink);
        }
    }

    private void UpdatePanel(ChatInfo chat)
    {
        m_Emoji = chat.Chat.Picture();
        m_Line = m_Emoji == null ? chat.Chat.Words() : "";
        var width = m_Emoji == null ? Lay().Width + 8 : EmojiSize;
        if (NamesSpeaker) width = MathF.Max(width, LayName().Width + 60);
        var height = m_Emoji == null ? NamesSpeaker ? PhotoSize + 2 * Padding : 68 : EmojiSize + 16 + (NamesSpeaker ? 30 : 0);
        Size = new Vector2(width + HeadWidth + 2 * Padding, height + TailHeight);
        Touch();
    }

    private void DrawSpeaker(Painter painter, in Area area)
    {
        var photo = new Area(area.X + Padding, area.Y + Padding, PhotoSize, PhotoSize);
        painter.Clip(photo, Measure.InnerRadius);
        painter.Box(photo, Palette.Key, 0);
        if (m_Photo != null) painter.Picture(m_Photo, photo, Color.White, covers: true);
        painter.EndClip();
        var name = LayName();
        var left = photo.Right + Padding + 4;
        painter.Text(name, new Vector2(left, area.Y + 10), Palette.Steel);
        if (m_Flag != null) painter.Picture(m_Flag, new Area(left + name.Width + 12, area.Y + 14, 30, 20), Color.White, covers: true);
    }

    private TextLayout Lay() => Texts.Lay(m_Line, new TextFormat(TextSize.Row, FontWeight.SemiBold));

    private TextLayout LayName() => Texts.Lay($"{m_Name}", new TextFormat(TextSize.Label, FontWeight.SemiBold));
}
