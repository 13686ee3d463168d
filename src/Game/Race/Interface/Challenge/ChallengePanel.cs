/*
 * Shows how far the player has come: RoadStrip turns the share of the finish distance into a place
 * for the car's marker and for one pin per checkpoint. OnCreated subscribes to the race's events,
 * InitPanel adds the pins and shows the panel, and OnFrame moves the marker until the strip is
 * over. Passing a checkpoint turns its pin, colors the next one and, like a time pickup, makes the
 * gained seconds fly across the panel.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Progression;

namespace Duneshift.Game.Race.Interface;

/// <summary>The course of a challenge from its start to the finish, with the player and the checkpoints on it.</summary>
public sealed class ChallengePanel : Element
{
    private static readonly Vector2 m_PickupAt = new(170, -180);

    private readonly List<CheckpointPin> m_CheckpointList = [];
    private readonly RoadStrip m_Strip;
    private Tween? m_TimePickupSequence;

    public ChallengePanel()
    {
        (Anchor, Shown) = (Anchor.Fill, false);
        Children =
        [
            m_Strip = new RoadStrip(),
            TimePickupText = new Label
            {
                Anchor = Anchor.Left, Size = new Vector2(200, 60), FontSize = TextSize.MainButton, Weight = FontWeight.ExtraBold,
                Leans = true, Align = TextAlign.Center, Color = Palette.Green, Outline = 3, Shown = false,
            },
        ];
        PlayerRadar = m_Strip.AddRacer();
    }

    public RadarPlayer PlayerRadar { get; }

    public Label TimePickupText { get; }

    private static ChallengeModeLevelData Level => GameManager.CurrentChallengeModeLevel;

    public void InitPanel()
    {
        PlayerRadar.InitRadar("ID_You", isPlayer: true);
        Shown = true;
        // A repeated call keeps the existing pins, so passed ones stay passed and none is added
        // twice.
        if (m_CheckpointList.Count > 0) return;
        foreach (var checkpoint in Level.CheckpointDatas)
            m_CheckpointList.Add(m_Strip.Add(new CheckpointPin { Anchor = Anchor.Bottom, Position = PlaceOf(checkpoint.Distance) }));

        MarkNext(0);
        // The marker joined the strip in the constructor, before the pins, so it has to be raised
        // above them.
        PlayerRadar.BringToFront();
    }

    public void AnimateFinish() => m_Strip.DriveOut();

    protected override void OnCreated()
    {
        // Hides only the strip in overtaking levels; the label for gained time is its sibling and
        // can still appear.
        m_Strip.Shown = Level.GetChallengeLevelType() != ChallengeLevelType.Overtake;
        if (GameManager.Instance is not { } race) return;
        race.CheckpointPassed += CheckpointPassed;
        race.TimePickupCollected += TimePickup;
        if (race.UserCar is { } car) PlayerRadar.UpdateColor(car.GetBodyColor());
    }

    protected override void OnFrame()
    {
        if (!m_Strip.IsOver && GameManager.Instance?.UserCar is { } car) PlayerRadar.Position = PlaceOf(car.DistanceM, car.Position.X);
    }

    /// <summary>
    /// A checkpoint at 500 with the finish at 2000 lies at a share of 0.25; x shifts the car
    /// sideways and stays 0 for pins.
    /// </summary>
    private static Vector2 PlaceOf(float distance, float x = 0) => RoadStrip.PlaceOf(distance / Level.FinishLine, x);

    private void CheckpointPassed(int index)
    {
        // The index is checked because the pins exist only after InitPanel; the time below comes
        // from the level data and needs no pin.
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
        // With two gains within half a second, the earlier sequence would move the same label too
        // and hide it too soon.
        m_TimePickupSequence?.Kill();
        TimePickupText.Text = "{0}{1}".Fill(seconds, Localization.Localize("ID_Seconds_Abbr"));
        (TimePickupText.Position, TimePickupText.Scale, TimePickupText.Shown) = (m_PickupAt, Vector2.One, true);
        m_TimePickupSequence = new Sequence()
            .Append(TimePickupText.MoveBy(new Vector2(0, 450), 0.5f))
            .Join(TimePickupText.ScaleTo(1.5f, 0.5f))
            .OnCompleted(() => TimePickupText.Shown = false);
    }
}
