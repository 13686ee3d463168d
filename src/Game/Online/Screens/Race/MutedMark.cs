/*
 * Compares the saved mute setting on each frame, so that it follows a change made anywhere, and
 * paints a red disc with the muted icon while it is on, or else nothing.
 */
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Online.Screens;

/// <summary>The mark on the chat button that the opponent is muted.</summary>
public sealed class MutedMark : Element
{
    public MutedMark() => (Anchor, Position, Size) = (Anchor.TopRight, new Vector2(-4, -4), new Vector2(38));

    private bool IsMuted { get; set => Change(ref field, value); } = Registry.ChatMuted;

    protected override void OnFrame() => IsMuted = Registry.ChatMuted;

    protected override void OnDraw(Painter painter)
    {
        if (!IsMuted) return;
        var center = painter.Area.Center;
        painter.Circle(center, painter.Area.Width / 2, Palette.Red);
        painter.Icon(Icons.Muted, center, 24, Palette.Chalk);
    }
}
