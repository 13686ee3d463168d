using System.Globalization;
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Progression;

namespace Duneshift.Game.Race.Interface;

/// <summary>The course of a challenge from its start to the finish, with the player and the checkpoints on it.</summary>
public sealed class ChallengePanel : Element
{
    private const float RadarHeight = 406;

    /// <summary>Where the course begins, above the foot of the strip.</summary>
    private const float RadarStart = 61;

    /// <summary>Half the road's width, in metres.</summary>
    private const float RoadHalf = 6;

    private readonly List<CheckpointPin> m_CheckpointList = [];
    private readonly Element m_Strip;
    private bool m_Finished;
    private Tween? m_TimePickupSequence;

    public ChallengePanel()
    {
        Dock = Anchor.Left;
        Size = new Vector2(220, 540);
        Shown = false;
        Children =
        [
            m_Strip = new Element
            {
                Anchor = Anchor.Left, X = 92, Size = new Vector2(56, 500),
                Children =
                [
                    RadarImage = new Plate
                    {
                        Anchor = Anchor.Fill, IsGlass = true, Radius = 28,
                        Children =
                        [
                            new Image { Anchor = Anchor.Center, Size = new Vector2(3, RadarHeight), Color = Palette.Chalk.WithAlpha(0.25f) },
                            new Image { Anchor = Anchor.Top, Y = -24, Size = new Vector2(26), Icon = Icons.Flag, Color = Palette.Chalk },
                        ],
                    },
                ],
            },
            TimePickupText = new Label
            {
                Position = new Vector2(60, -180), Size = new Vector2(200, 60), FontSize = TextSize.MainButton,
                Weight = FontWeight.ExtraBold, Leans = true,
                Align = TextAlign.Center, Color = Palette.Green, Outline = 3, Shown = false,
            },
        ];
        PlayerRadar = m_Strip.Add(new RadarPlayer { Anchor = Anchor.Bottom, Pivot = new Vector2(0.2f, 0.5f) });
    }

    public RadarPlayer PlayerRadar { get; }

    public Element RadarImage { get; }

    public Label TimePickupText { get; }

    private static ChallengeModeLevelData Level => GameManager.CurrentChallengeModeLevel;

    public void InitPanel()
    {
        PlayerRadar.InitRadar(Localization.Localize("ID_You", GuiLocalize.CaseType.AllUpper), isPlayer: true);
        Shown = true;
        X = AspectRatioHandler.Instance.GetNotchXDif();
        if (m_CheckpointList.Count > 0) return;
        foreach (var checkpoint in Level.CheckpointDatas)
            m_CheckpointList.Add(m_Strip.Add(new CheckpointPin { Anchor = Anchor.Bottom, Y = HeightAt(checkpoint.Distance) }));

        MarkNext(0);
        PlayerRadar.BringToFront();
    }

    /// <summary>The marker drives out of the strip.</summary>
    public void AnimateFinish()
    {
        m_Finished = true;
        PlayerRadar.MoveBy(new Vector2(0, 40), 5).With(Ease.Linear);
    }

    protected override void OnArrange() => RadarRoom.Fit(this);

    protected override void OnStarted()
    {
        m_Strip.Shown = Level.GetChallengeLevelType() != ChallengeLevelType.Overtake;
        if (GameManager.Instance is not { } race) return;
        race.CheckpointPassed += CheckpointPassed;
        race.TimePickupCollected += TimePickup;
        if (race.UserCar is { } car) PlayerRadar.UpdateColor(car.GetBodyColor());
    }

    protected override void OnDestroyed()
    {
        if (GameManager.Instance is not { } race) return;
        race.CheckpointPassed -= CheckpointPassed;
        race.TimePickupCollected -= TimePickup;
    }

    protected override void OnFrame()
    {
        if (m_Finished || GameManager.Instance?.UserCar is not { } car) return;
        PlayerRadar.Position = new Vector2(car.Position.X / RoadHalf * 10, HeightAt(car.DistanceM));
    }

    private static float HeightAt(float distance) => RadarStart + RadarHeight * Maths.Clamp01(distance / Level.FinishLine) - 20;

    private void CheckpointPassed(int index)
    {
        if (index < m_CheckpointList.Count) m_CheckpointList[index].IsPassed = true;
        MarkNext(index + 1);
        if (Level.CheckpointDatas.ElementAtOrDefault(index) is { } checkpoint) AnimateTimePickup(checkpoint.Time);
    }

    private void TimePickup(int index)
    {
        if (Level.TimePickups.ElementAtOrDefault(index) is { } pickup) AnimateTimePickup(pickup.Time);
    }

    private void MarkNext(int index)
    {
        if (index < m_CheckpointList.Count) m_CheckpointList[index].Color = Palette.Orange;
    }

    private void AnimateTimePickup(float seconds)
    {
        m_TimePickupSequence?.Kill();
        TimePickupText.Text = seconds.ToString(CultureInfo.InvariantCulture) + Localization.Localize("ID_Seconds_Abbr");
        (TimePickupText.Position, TimePickupText.Scale, TimePickupText.Shown) = (new Vector2(60, -180), Vector2.One, true);
        m_TimePickupSequence = new Sequence()
            .Append(TimePickupText.MoveBy(new Vector2(0, 450), 0.5f))
            .Join(TimePickupText.ScaleTo(1.5f, 0.5f))
            .OnCompleted(() => TimePickupText.Shown = false);
    }
}
