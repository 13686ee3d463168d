/*
 * Draws a car's tier chip and title directly with the painter, from the car that UpdatePanel last
 * stored.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Garage;

/// <summary>Names the car that is shown, with its tier.</summary>
public sealed class CarHeading : Element
{
    private const float ChipSize = 52;
    private const float Gap = 20;

    private CarRepoItem? m_Car;

    public CarHeading() => (Dock, Position, Size) = (Anchor.TopLeft, new Vector2(64, -158), new Vector2(900, 76));

    public void UpdatePanel(CarRepoItem? car)
    {
        m_Car = car;
        Touch();
    }

    protected override void OnDraw(Painter painter)
    {
        // Without a car, nothing is drawn, so passing null to UpdatePanel empties the heading.
        if (m_Car is not { } car) return;
        // Centres the chip vertically: in a height of 76 it starts at 12. The title begins at 52 +
        // 20 = 72.
        var chip = new Area(0, (painter.Area.Height - ChipSize) / 2, ChipSize, ChipSize);
        TextPictures.DrawTierChip(painter, chip, car.Tier, TextSize.Row);
        painter.Caption(
            painter.Area.Inset(new Edges(ChipSize + Gap, 0, 0, 0)), car.Title.ToUpperInvariant(), TextSize.Title, FontWeight.ExtraBold, Palette.Chalk,
            leans: true, align: TextAlign.Left);
    }
}
