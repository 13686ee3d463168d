/*
 * Draws one avatar as a square tile that can be pressed. Its owner sets IsMarked and IsWorn, and a
 * change of either goes through Change; the tile itself decides neither.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Menus;

/// <summary>An avatar that the player owns, with a check if it is in use and a frame if it is selected.</summary>
public sealed class AvatarProfileItem : Pressable
{
    public AvatarProfileItem(int avatarId) => (GetId, Size) = (avatarId, new Vector2(152));

    public int GetId { get; }

    public bool IsWorn { get; set => Change(ref field, value); }

    public bool IsMarked { get; set => Change(ref field, value); }

    protected override void OnUsed() => SoundManager.Instance.PlayButtonClick();

    protected override void OnDraw(Painter painter)
    {
        // The transform begun here lasts until EndTransform, so picture, frame and check move
        // together. The clip ends earlier, since it is only for the picture's corners.
        BeginPressed(painter);
        var area = painter.Area;
        painter.Clip(area, Measure.Radius);
        if (AvatarManager.Instance.GetAvatarInfo(GetId)?.Avatar is { } picture) painter.Picture(picture, area, Color.White);
        painter.EndClip();
        // Focus wins over the mark: a tile with both gets the chalk frame.
        if (IsMarked || IsFocused) painter.Frame(area, IsFocused ? Palette.Chalk : Palette.Orange, 4);
        if (IsWorn)
        {
            var mark = new Area(area.Right - 46, 8, 38, 38);
            painter.Box(mark, Palette.Green, Measure.InnerRadius);
            painter.Icon(Icons.Check, mark.Center, 24, Palette.Ink);
        }

        painter.EndTransform();
    }
}
