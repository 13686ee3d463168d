/*
 * Shows a map's pictures, bonus factor and download state on its carousel card. Enabling the card
 * takes the pictures and the ready state from the repository, and OnFrame then polls the download
 * until the map is ready. UpdateMode starts the cycle of pictures when the card becomes chosen and
 * resets it when it no longer is. The cycle only moves m_Index and Fade, from which DrawPicture
 * and DrawDots work out what to show.
 */
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Menus;

/// <summary>
/// The card of a map. While it is chosen, its pictures of day, evening and night fade into each other. For a map that isn't on
/// the device yet, it shows the size and progress of the download.
/// </summary>
public sealed class MapModeItem : SelectionCard
{
    private const float FadeSeconds = 3;
    private const float CornerWidth = 116;
    private const float CornerHeight = 92;

    private readonly string m_Map;
    private readonly IconButton m_CancelButton;
    private IReadOnlyList<Texture> m_Pictures = [];
    private Tween? m_Sequence;
    /// <summary>
    /// Counts finished fades and isn't wrapped here, so whoever reads it must take it modulo the
    /// number of pictures.
    /// </summary>
    private int m_Index;

    public MapModeItem(MapItem map)
    {
        (m_Map, Size) = (map.Name, new Vector2(520, 390));
        Children =
        [
            m_CancelButton = new IconButton
            {
                Dock = Anchor.BottomRight, Position = new Vector2(-16, 24), Icon = Icons.Close, Shown = false,
                OnClick = () =>
                {
                    SoundManager.Instance.PlayButtonClick();
                    MapRepository.Instance.Cancel(m_Map);
                },
            },
        ];
    }

    public override Texture? FirstPicture => Map.GetView(Season.Summer, DayStatus.Day);

    protected override float SelectedScale => 1.2f;

    protected override float TitleSize => 40;

    /// <summary>Bright enough to see the road: it is what the player drives for.</summary>
    protected override Color LockedTint => Palette.Locked;

    /// <summary>The opacity of the next picture over the present one.</summary>
    private float Fade { get; set => Change(ref field, value); }

    /// <summary>
    /// Looked up by name at each access, so polling reads the repository's present entry. The name
    /// must stay known there, since null isn't handled.
    /// </summary>
    private MapItem Map => MapRepository.Instance.GetMapInfo(m_Map)!;

    private float? Progress { get; set => Change(ref field, value); }

    private bool Ready { get; set => Change(ref field, value); }

    public override void UpdateMode(bool selected, bool scaleAnimation)
    {
        // Must be compared before the base call, which overwrites Selected. Choosing the same card
        // again then leaves a running cycle alone.
        var isNew = selected != Selected;
        base.UpdateMode(selected, scaleAnimation);
        if (!isNew) return;
        ResetImages();
        if (selected) AnimateMapImages();
    }

    protected override void OnEnabled()
    {
        m_Pictures = Map.Icons;
        Ready = Map.Ready;
    }

    protected override void OnFrame()
    {
        // Once the map is ready, polling ends for as long as the card stays enabled.
        if (Ready) return;
        (Ready, Progress) = (Map.Ready, Map.Progress);
        // A null progress fails this test too, so the button shows only on the chosen card while a
        // download is under way.
        m_CancelButton.Shown = Selected && Progress is < 1;
    }

    protected override void DrawPicture(Painter painter, Color tint)
    {
        if (m_Pictures.Count == 0) return;
        painter.Picture(m_Pictures[m_Index % m_Pictures.Count], painter.Area, tint, covers: true);
        // With three pictures and m_Index 2, the present one is 2 and the next is 0.
        if (Fade > 0) painter.Picture(m_Pictures[(m_Index + 1) % m_Pictures.Count], painter.Area, tint.WithAlpha(Fade), covers: true);
    }

    protected override void DrawCorner(Painter painter)
    {
        var area = painter.Area;
        if (Map.ScoreFactor > 1)
        {
            painter.Polygon(
                [new(area.Right - CornerWidth, 0), new(area.Right, 0), new(area.Right, CornerHeight)], Selected ? Palette.Orange : Palette.Chalk);
            painter.Caption(
                new Area(area.Right - 66, 8, 58, 34), "\u00D7" + Map.ScoreFactor.ToString(Localization.Instance.Culture), TextSize.Row,
                FontWeight.ExtraBold, Selected ? Color.White : Palette.Ink, leans: true, align: TextAlign.Right);
        }

        if (!Ready) DrawDelivery(painter, area);
        else if (Selected) DrawDots(painter, area);
    }

    private void ResetImages()
    {
        // The tween has to stop first, or it would go on writing Fade after the reset.
        m_Sequence?.Kill();
        (m_Index, Fade) = (0, 0);
    }

    private void AnimateMapImages()
    {
        // A single picture has nothing to fade into.
        if (m_Pictures.Count < 2) return;
        // At the end of a fade the next picture covers the present one. Raising the index while
        // Fade returns to 0 keeps that picture on show, and the following call starts the next
        // fade. m_Sequence thus holds the latest tween for ResetImages to stop.
        m_Sequence = Tweening.To(this, static c => c.Fade, static (c, v) => c.Fade = v, 1, FadeSeconds, realTime: true).OnCompleted(() =>
        {
            (m_Index, Fade) = (m_Index + 1, 0);
            AnimateMapImages();
        });
    }

    private void DrawDots(Painter painter, in Area area)
    {
        // The bright dot moves on halfway through a fade: with three pictures, index 2 and Fade
        // 0.6 give (2 + 1) % 3 = 0. Math.Max prevents a division by zero when there are no
        // pictures.
        var shown = (m_Index + (Fade > 0.5f ? 1 : 0)) % Math.Max(1, m_Pictures.Count);
        // Dots are placed from the right edge: three of them start 99, 76 and 53 units from it,
        // with gaps of 6.
        for (var i = 0; i < m_Pictures.Count; i++)
            painter.Box(
                new Area(area.Right - 30 - (m_Pictures.Count - i) * 23, area.Bottom - 28, 17, 4), Palette.Chalk.WithAlpha(i == shown ? 1 : 0.35f), 2);
    }

    /// <summary>Draws the download's progress at the bottom of the card.</summary>
    private void DrawDelivery(Painter painter, in Area area)
    {
        painter.Caption(
            new Area(area.X + 28, area.Bottom - 122, 260, 34), Utility.GetDownloadText(Progress, Map.Bytes), TextSize.Button, FontWeight.Bold,
            Palette.Chalk, align: TextAlign.Left);
        painter.Box(area with { Y = area.Bottom - 8, Height = 8 }, Palette.Chalk.WithAlpha(0.2f), 0);
        // The bar grows from the left over the faint track: a progress of 0.25 on a width of 520
        // gives 130, and null gives no bar.
        painter.Box(new Area(area.X, area.Bottom - 8, area.Width * (Progress ?? 0), 8), Palette.Chalk, 0);
    }
}
