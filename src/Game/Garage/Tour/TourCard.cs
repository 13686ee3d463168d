using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Garage;

/// <summary>The card that explains the tour's present stage, with the number of stages.</summary>
public sealed class TourCard : Element
{
    private const int Stages = 4;

    public TourCard() => (Size, Shown) = (new Vector2(680, 190), false);

    /// <summary>The stage to explain; null hides the card.</summary>
    public TourStage? Stage
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Shown = value != null;
            if (value != null) (Anchor, Pivot, Position) = (value.Corner, value.Corner.Min, value.Position);
            Touch();
        }
    }

    protected override void OnDraw(Painter painter)
    {
        if (Stage is not { } stage) return;
        var plate = painter.Area with { Height = 150 };
        painter.Glass(plate);
        painter.Icon(stage.Sign, new Vector2(86, plate.Center.Y), 72, Palette.Orange);
        painter.Caption(
            plate.Inset(new Edges(156, 0, 100, 0)), Localization.Localize(stage.Text), TextSize.Balance, FontWeight.SemiBold, Palette.Chalk,
            align: TextAlign.Left);
        painter.Icon(stage.Arrow, new Vector2(plate.Right - 56, plate.Center.Y), 46, Palette.Orange);
        for (var i = 0; i < Stages; i++)
            painter.Leaning(new Area(12 + 50 * i, 174, 42, 12), i <= stage.Number ? Palette.Orange : Palette.Steel, radius: 2);
    }
}
