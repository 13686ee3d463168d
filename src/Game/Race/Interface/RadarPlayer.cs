using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Race.Interface;

/// <summary>A racer on the radar of a 1v1 race, a challenge or the tutorial.</summary>
public sealed class RadarPlayer : Element
{
    private const float CarAt = 30;
    private const float CrashSeconds = 2;

    private static readonly Color m_PlayerColor = new(24, 255, 0);
    private static readonly Color m_OpponentColor = new(255, 10, 10);

    private bool m_IsPlayer;

    public RadarPlayer()
    {
        Size = new Vector2(150, 64);
        Children =
        [
            // Darker than glass, or the opponent's red name would vanish before snow and the player's red mirror.
            Chip = new Plate
            {
                Dock = Anchor.Left, X = 74, Size = new Vector2(92, 60), Color = Palette.Ink.WithAlpha(0.78f),
                Children =
                [
                    PlayerName = new Label
                    {
                        Dock = Anchor.TopLeft, Position = new Vector2(12, -5), Size = new Vector2(76, 24), FontSize = TextSize.Label, Weight = FontWeight.Bold,
                    },
                    Speed = new NumberLabel
                    {
                        Dock = Anchor.BottomLeft, Position = new Vector2(12, 5), Size = new Vector2(76, 28), FontSize = TextSize.Row,
                    },
                ],
            },
            // Dark paints would vanish on the dark strip.
            new Image { Anchor = Anchor.Left, X = CarAt, Size = new Vector2(52), Icon = Icons.CarFromAbove },
            Car = new Image { Anchor = Anchor.Left, X = CarAt, Size = new Vector2(43), Icon = Icons.CarFromAbove },
            Crash = new Element
            {
                Anchor = Anchor.Left, X = CarAt, Shown = false,
                Children =
                [
                    new Image { Size = new Vector2(78), Icon = Icons.Burst, Color = Palette.Ink },
                    new Image { Size = new Vector2(66), Icon = Icons.Burst, Color = Palette.Red },
                ],
            },
        ];
    }

    /// <summary>Name and speed, beside the car.</summary>
    public Element Chip { get; }

    public Label PlayerName { get; }

    public NumberLabel Speed { get; }

    public Image Car { get; }

    public Element Crash { get; }

    /// <param name="playerName">A name, or the key of a text.</param>
    /// <param name="isPlayer">False for the opponent.</param>
    public void InitRadar(string playerName, bool isPlayer)
    {
        PlayerName.Localized(playerName, GuiLocalize.CaseType.AllUpper);
        PlayerName.Color = isPlayer ? m_PlayerColor : m_OpponentColor;
        m_IsPlayer = isPlayer;
    }

    public void UpdateColor(Color carColor) => Car.Color = carColor with { A = 255 };

    public void OnOpponentCrashed()
    {
        if (m_IsPlayer) return;
        (Crash.Shown, Crash.Scale) = (true, Vector2.Zero);
        Crash.ScaleTo(1, 0.12f).With(Ease.OutBack);
        Timers.After(CrashSeconds, () => Crash.Shown = false, this);
    }

    protected override void OnFrame()
    {
        if (GameManager.Instance is not { } race || IngameUI.Instance is not { } screen) return;
        // Cars are ready to roll before they may.
        var speed = race.RaceState == EnRaceState.Preparing ? 0 : m_IsPlayer ? race.UserCar?.ForwardSpeedKmhSmooth : race.OpponentCar?.SpeedKmh;
        if (speed is { } kmh) Speed.Value = screen.HUDPanel.InSpeedUnit(kmh, Speed.Value);
    }
}
