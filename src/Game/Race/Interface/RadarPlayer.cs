using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Race.Interface;

/// <summary>A racer on the radar of a 1v1 race, a challenge or the tutorial.</summary>
public sealed class RadarPlayer : Element
{
    private static readonly Color m_PlayerColor = new(24, 255, 0);
    private static readonly Color m_OpponentColor = new(255, 10, 10);

    private bool m_IsPlayer;

    public RadarPlayer()
    {
        Size = new Vector2(150, 64);
        Children =
        [
            new Plate { Dock = Anchor.Left, X = 74, Size = new Vector2(100, 62), IsGlass = true },
            Car = new Image { Anchor = Anchor.Left, X = 30, Size = new Vector2(44), Icon = Icons.CarFromAbove },
            Arrow = new Image { Anchor = Anchor.Left, X = 68, Size = new Vector2(22), Icon = Icons.Left },
            PlayerName = new Label
            {
                Dock = Anchor.TopLeft, Position = new Vector2(84, -4), Size = new Vector2(90, 28), FontSize = TextSize.Label,
                Weight = FontWeight.Bold,
            },
            Speed = new NumberLabel
            {
                Dock = Anchor.BottomLeft, Position = new Vector2(84, 4), Size = new Vector2(90, 28), FontSize = TextSize.Button,
            },
            Crash = new Image { Anchor = Anchor.Left, X = 30, Size = new Vector2(56), Icon = Icons.Warn, Color = Palette.Red, Shown = false },
        ];
    }

    public Label PlayerName { get; }

    public NumberLabel Speed { get; }

    public Image Car { get; }

    public Image Arrow { get; }

    public Image Crash { get; }

    public void InitRadar(string playerName, bool isPlayer)
    {
        PlayerName.Text = playerName;
        PlayerName.Color = Arrow.Color = isPlayer ? m_PlayerColor : m_OpponentColor;
        m_IsPlayer = isPlayer;
    }

    public void UpdateColor(Color carColor) => Car.Color = carColor with { A = 255 };

    public void OnOpponentCrashed()
    {
        if (m_IsPlayer) return;
        Crash.Shown = true;
        Timers.After(2, () => Crash.Shown = false, this);
    }

    protected override void OnFrame()
    {
        if (!m_IsPlayer || GameManager.Instance?.UserCar is not { } car || IngameUI.Instance is not { } screen) return;
        Speed.Value = screen.HUDPanel.InSpeedUnit(car.ForwardSpeedKmhSmooth);
    }
}
