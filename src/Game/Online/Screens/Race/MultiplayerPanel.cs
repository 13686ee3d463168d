using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Game.Online.Screens;

/// <summary>The whole way of a race of two, with both cars on it.</summary>
public sealed class MultiplayerPanel : RaceDisplay
{
    private const float RadarHeight = 406;

    /// <summary>Where the way begins, above the strip's foot.</summary>
    private const float RadarStart = 47;

    /// <summary>So far the strip lets a car move to each side.</summary>
    private const float SideWay = 9;

    /// <summary>Half the road's width, in metres.</summary>
    private const float RoadHalf = 6;

    private const float ChipAt = 88;
    private const float ChipGap = 72;

    private bool m_AreColorsSet;
    private bool m_Finished;

    public MultiplayerPanel()
    {
        (Dock, X, Size, Shown) = (Anchor.Left, 60, new Vector2(64, 500), false);
        Children =
        [
            new Plate
            {
                Anchor = Anchor.Fill, IsGlass = true, Radius = 32,
                Children =
                [
                    new Image { Size = new Vector2(4, RadarHeight), Color = Palette.Chalk.WithAlpha(0.3f) },
                    new Image { Anchor = Anchor.Top, Y = -25, Size = new Vector2(28), Icon = Icons.Flag, Color = Palette.Chalk },
                ],
            },
            OpponentRadar = CreateEntry(),
            PlayerRadar = CreateEntry(),
        ];
    }

    public RadarPlayer PlayerRadar { get; }

    public RadarPlayer OpponentRadar { get; }

    public void InitPanel()
    {
        PlayerRadar.InitRadar(Localization.Localize("ID_You", GuiLocalize.CaseType.AllUpper), isPlayer: true);
        OpponentRadar.InitRadar("P2", false);
        X = 60 + AspectRatioHandler.Instance.GetNotchXDif();
        Shown = true;
    }

    /// <summary>Both cars drive out of the strip.</summary>
    public void AnimateFinish()
    {
        m_Finished = true;
        foreach (var entry in (RadarPlayer[])[PlayerRadar, OpponentRadar]) entry.MoveBy(new Vector2(0, 40), 5).With(Ease.Linear);
    }

    protected override void OnArrange() => RadarRoom.Fit(this);

    protected override void Listen(GameManager race) => race.OpponentCrashed += OpponentRadar.OnOpponentCrashed;

    protected override void StopListening(GameManager race) => race.OpponentCrashed -= OpponentRadar.OnOpponentCrashed;

    protected override void Show(GameManager race)
    {
        if (m_Finished || race is not { UserCar: { } car, OpponentCar: { } opponent, FinishLine: { } finish }) return;
        if (!m_AreColorsSet && opponent.Color is { } color)
        {
            m_AreColorsSet = true;
            PlayerRadar.UpdateColor(car.GetBodyColor());
            OpponentRadar.UpdateColor(color);
        }

        // The world moves back now and then; the way driven doesn't.
        var start = car.Position.Z - car.DistanceM;
        Place(PlayerRadar, car.Position);
        Place(OpponentRadar, opponent.Object.Position);
        KeepChipsApart();

        void Place(RadarPlayer entry, Vector3 place)
        {
            var share = Engine.Maths.Clamp01((place.Z - start) / (finish.Position.Z - start));
            entry.Position = new Vector2(SideWay * Math.Clamp(place.X / RoadHalf, -1, 1), RadarStart + RadarHeight * share);
        }
    }

    private static RadarPlayer CreateEntry() => new() { Anchor = Anchor.Bottom, Pivot = new Vector2(0.2f, 0.5f) };

    /// <summary>Names and speeds stay readable while the cars are side by side.</summary>
    private void KeepChipsApart()
    {
        var gap = PlayerRadar.Y - OpponentRadar.Y;
        var shift = MathF.Max(0, ChipGap - MathF.Abs(gap)) / 2 * (gap >= 0 ? 1 : -1);
        PlayerRadar.Chip.Position = new Vector2(ChipAt - PlayerRadar.X, shift);
        OpponentRadar.Chip.Position = new Vector2(ChipAt - OpponentRadar.X, -shift);
    }
}
