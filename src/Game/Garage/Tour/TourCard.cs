using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Garage;

/// <summary>Says what the tour's stage is about, and how many there are.</summary>
public sealed class TourCard : Element
{
    private const int Stages = 4;

    /// <summary>The dealer's, the only one so far.</summary>
    private const int Stage = 1;

    public TourCard() => (Dock, Position, Size, Shown) = (Anchor.BottomLeft, new Vector2(40, 300), new Vector2(680, 190), false);

    protected override void OnDraw(Painter painter)
    {
        var plate = painter.Area with { Height = 150 };
        painter.Glass(plate);
        painter.Icon(Icons.Shop, new Vector2(86, plate.Center.Y), 72, Palette.Orange);
        painter.Caption(
            plate.Inset(new Edges(156, 0, 100, 0)), Localization.Localize("ID_TutorialDealer"), TextSize.Balance, FontWeight.SemiBold, Palette.Chalk,
            align: TextAlign.Left);
        painter.Icon(Icons.Down, new Vector2(plate.Right - 56, plate.Center.Y), 46, Palette.Orange);
        for (var i = 0; i < Stages; i++)
            painter.Leaning(new Area(12 + 50 * i, 174, 42, 12), i <= Stage ? Palette.Orange : Palette.Steel, radius: 2);
    }
}
