using Duneshift.Engine.Interface;

namespace Duneshift.Game.Garage;

/// <summary>The darkness between the room and the bars. It lies below all panels, whose own texts need none.</summary>
public sealed class BarScrims : Element
{
    public BarScrims()
    {
        Anchor = Anchor.Fill;
        Children =
        [
            new Scrim { Dock = Anchor.AlongTop, Size = new Vector2(0, 300) },
            // White letters on the walls pass behind the balances.
            new Scrim { Dock = Anchor.AlongTop, Size = new Vector2(0, 170), Top = Palette.Ink.WithAlpha(0.7f) },
            new Scrim
            {
                Dock = Anchor.AlongBottom, Size = new Vector2(0, 300), Top = Palette.Ink.WithAlpha(0), Bottom = Palette.Ink.WithAlpha(0.82f),
            },
        ];
    }
}
