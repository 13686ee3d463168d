using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Customization;

namespace Duneshift.Game.Online.Screens;

/// <summary>
/// One stat of a car that is compared with another: its score towards the middle, then who is ahead, then a bar that grows
/// outwards.
/// </summary>
public sealed class StatItem : Element
{
    private const float ArrowAt = 78;
    private const float BarAt = 102;
    private const float BarWidth = 190;
    private const float GrowSeconds = 0.4f;

    private Tween? m_Growth;

    public StatItem() => Size = new Vector2(BarAt + BarWidth, 52);

    public UpgradeManager.EnUpgradeType UpgradeType { get; init; }

    /// <summary>Belongs to the car on the right.</summary>
    public bool IsMirrored { get; init; }

    /// <summary>Whether this car is better here; nothing before there is another one.</summary>
    public bool? IsAhead { get; set => Change(ref field, value); }

    /// <summary>As it is written: 0 to 100.</summary>
    public int CurrentScore => (int)MathF.Round(100 * Total);

    /// <summary>Without boosts, from 0 to 1.</summary>
    private float Own { get; set => Change(ref field, value); }

    private float Total { get; set; }

    /// <summary>How much of it is shown yet.</summary>
    private float Grown { get; set => Change(ref field, value); }

    /// <param name="score">From 0 to 1.</param>
    /// <param name="boosted">The same with power-ups.</param>
    public void Show(float score, float boosted, bool grows)
    {
        var swells = Grown > 0 && boosted > Total;
        (Total, Own) = (boosted, score);
        Touch();
        if (swells)
        {
            Tweening.Kill(this, complete: true);
            new Sequence().Append(this.ScaleTo(1.15f, 0.2f)).Append(this.ScaleTo(1, 0.2f));
        }

        m_Growth?.Kill();
        if (!grows) Grown = 1;
        else
        {
            Grown = 0;
            m_Growth = Tweening.To(this, static s => s.Grown, static (s, v) => s.Grown = v, 1, GrowSeconds, realTime: true).With(Ease.OutCubic);
        }
    }

    public void Reset()
    {
        m_Growth?.Kill();
        (Own, Total, Grown, IsAhead) = (0, 0, 0, null);
        Touch();
    }

    protected override void OnDraw(Painter painter)
    {
        // The other car isn't known during the search.
        if (Total <= 0) return;
        var area = painter.Area;
        var bar = At(area, BarAt, BarWidth) with { Y = area.Center.Y - 5, Height = 10 };
        painter.Box(bar, Palette.Chalk.WithAlpha(0.2f), 5);
        if (Grown <= 0) return;
        var isBoosted = Total > Own;
        painter.Clip(bar, 5);
        if (isBoosted) painter.Box(At(area, BarAt, BarWidth * Total * Grown) with { Y = bar.Y, Height = 10 }, Palette.Green, 0);
        painter.Box(At(area, BarAt, BarWidth * MathF.Min(Own, Total) * Grown) with { Y = bar.Y, Height = 10 }, Palette.Chalk, 0);
        painter.EndClip();
        painter.Caption(
            At(area, 0, 64), $"{(int)MathF.Round(100 * Total * Grown)}", TextSize.Balance, FontWeight.ExtraBold,
            isBoosted ? Palette.Green : Palette.Chalk, leans: true, align: IsMirrored ? TextAlign.Left : TextAlign.Right);
        if (IsAhead is { } isAhead) DrawArrow(painter, At(area, ArrowAt, 0).X, isAhead ? Palette.Green : Palette.Chalk.WithAlpha(0.2f));
    }

    /// <summary>A stretch that begins so far from the edge towards the middle.</summary>
    private Area At(in Area area, float from, float width) => area with { X = IsMirrored ? from : area.Right - from - width, Width = width };

    private void DrawArrow(Painter painter, float x, Color color)
    {
        var (y, way) = (painter.Area.Center.Y, IsMirrored ? 1 : -1);
        painter.Polygon([new(x - way * 9, y - 10), new(x + way * 9, y), new(x - way * 9, y + 10)], color, 2);
    }
}
