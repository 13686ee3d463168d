/*
 * Draws one tile of the skin list: a 152 by 92 picture above a name strip 32 high. SkinPictures
 * sets the portrait from outside, and the tile only shows what it is given.
 */
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Customization;

/// <summary>A skin on the player's own car, with its name below.</summary>
public sealed class SkinItem : LookItem
{
    public static readonly Vector2 PictureSize = new(152, 92);

    private const float NameHeight = 32;

    private static readonly Fill m_Ground = new(new Color(58, 58, 62), new Color(34, 34, 37));

    public SkinItem(SkinInfo skin) : base(skin.Name) => (SkinInfo, Size) = (skin, PictureSize + new Vector2(0, NameHeight));

    public SkinInfo SkinInfo { get; }

    /// <summary>The picture of the car in this skin; null until it was taken.</summary>
    public Texture? Portrait { get; set => Change(ref field, value); }

    protected override float Overhang => 6;

    protected override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        var area = new Area(0, 0, PictureSize.X, PictureSize.Y);
        painter.Box(area, m_Ground);
        // Without a portrait the ground painted above stays visible. SkinPictures sets all
        // portraits back to null when it starts on another car or paint.
        if (Portrait != null) painter.Picture(Portrait, area, Color.White);
        // The frame's alpha goes from 0.12 at Hover 0 to 0.62 at Hover 1.
        painter.Frame(area, Palette.Chalk.WithAlpha(0.12f + 0.5f * Hover), 2);
        DrawMarks(painter, area);
        painter.Caption(
            new Area(0, area.Bottom + 4, area.Width, NameHeight - 6), Localization.Localize($"ID_Skin_{Look}"), TextSize.Label, FontWeight.SemiBold,
            Selected ? Palette.Chalk : Palette.Paper);
        painter.EndTransform();
    }
}
