using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Menus;

/// <summary>
/// A card with a picture and a title. It has a frame and is larger while it is chosen, and is dark while it is locked.
/// </summary>
public abstract class SelectionCard : RowCard
{
    public string Title { get; set => Change(ref field, value); } = "";

    public Icon? Icon { get; set => Change(ref field, value); }

    /// <summary>The reason why it can't be chosen; empty if it can.</summary>
    public string LockText { get; set => Change(ref field, value); } = "";

    /// <summary>Whether it is temporarily unavailable.</summary>
    public bool IsBarred { get; set => Change(ref field, value); }

    /// <summary>The picture that it opens with.</summary>
    public abstract Texture? FirstPicture { get; }

    protected abstract float TitleSize { get; }

    /// <summary>What the picture is multiplied by while it is locked.</summary>
    protected virtual Color LockedTint => new(41, 41, 41);

    public void Lock(bool isLocked, int unlockLevel) => LockText = isLocked
        ? Localization.Localize("ID_MapUnlockText", GuiLocalize.CaseType.AllUpper).Fill(unlockLevel)
        : "";

    protected override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        var area = painter.Area;
        var isLocked = LockText.Length > 0;
        if (Selected) painter.Shadow(area);
        painter.Box(area, Palette.Key);
        painter.Clip(area, Measure.Radius);
        DrawPicture(painter, isLocked || IsBarred ? LockedTint : Color.White);
        painter.Scrim(
            area with { Y = area.Bottom - area.Height * 0.55f, Height = area.Height * 0.55f }, Palette.Ink.WithAlpha(0), Palette.Ink.WithAlpha(0.88f));
        DrawCorner(painter);
        painter.EndClip();

        var title = new Area(area.X + 28, area.Bottom - 34 - TitleSize, area.Width - 56, TitleSize);
        painter.Caption(
            title, Title, TitleSize, FontWeight.ExtraBold, isLocked ? Palette.Paper : Palette.Chalk, leans: true, align: TextAlign.Left);
        if (Icon != null) painter.Icon(Icon, new Vector2(title.X + 17, title.Y - 26), 34, isLocked ? Palette.Paper : Palette.Chalk);
        if (isLocked)
        {
            painter.Icon(Icons.Lock, new Vector2(area.Center.X, area.Height * 0.42f), 62, Palette.Chalk);
            painter.Caption(
                new Area(area.X + 20, area.Height * 0.42f + 44, area.Width - 40, 40), LockText, TextSize.Button, FontWeight.Bold, Palette.Chalk);
        }

        painter.Frame(area, Selected ? Palette.Orange : Color.Lerp(Palette.Steel, Palette.Paper, Hover), Selected ? 4 : 2);
        painter.EndTransform();
    }

    protected abstract void DrawPicture(Painter painter, Color tint);

    protected virtual void DrawCorner(Painter painter) { }
}
