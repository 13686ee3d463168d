/*
 * Shows how far both cars of a duel have come, as two radars on one strip of road. InitPanel
 * labels the radars and makes the panel visible; Show then turns the cars' world positions into
 * places on the strip and pushes the chips apart. AnimateFinish hands the end over to the strip.
 */
using Duneshift.Engine.Interface;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Game.Online.Screens;

/// <summary>The whole way of a race of two, with both cars on it.</summary>
public sealed class MultiplayerPanel : RaceDisplay
{
    private const float ChipAt = 82;
    private const float ChipGap = 72;

    private readonly RoadStrip m_Strip;
    private bool m_AreColorsSet;

    public MultiplayerPanel()
    {
        (Anchor, Shown) = (Anchor.Fill, false);
        m_Strip = Add(new RoadStrip());
        OpponentRadar = m_Strip.AddRacer();
        PlayerRadar = m_Strip.AddRacer();
    }

    public RadarPlayer PlayerRadar { get; }

    public RadarPlayer OpponentRadar { get; }

    public void InitPanel()
    {
        PlayerRadar.InitRadar("ID_You", isPlayer: true);
        OpponentRadar.InitRadar("P2", false);
        Shown = true;
    }

    public void AnimateFinish() => m_Strip.DriveOut();

    protected override void Listen(GameManager race) => race.OpponentCrashed += OpponentRadar.OnOpponentCrashed;

    protected override void Show(GameManager race)
    {
        // Once the strip is over, or while a car or the finish line is missing, the radars stay
        // where they were.
        if (m_Strip.IsOver || race is not { UserCar: { } car, OpponentCar: { } opponent, FinishLine: { } finish }) return;
        // The opponent's colour may not be known yet, so this is tried again until it is, and then
        // done once for both.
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

        // With the start at -700 and the finish at 1300, a car at 300 is (300 + 700) / 2000 = 0.5
        // of the way.
        void Place(RadarPlayer entry, Vector3 place) =>
            entry.Position = RoadStrip.PlaceOf((place.Z - start) / (finish.Position.Z - start), place.X);
    }

    /// <summary>Names and speeds stay readable while the cars are side by side.</summary>
    private void KeepChipsApart()
    {
        var gap = PlayerRadar.Y - OpponentRadar.Y;
        // Each chip takes half of what is missing: at a gap of 20 they move 26 each, which makes
        // 72. At equal height the player's gets the positive shift.
        var shift = MathF.Max(0, ChipGap - MathF.Abs(gap)) / 2 * (gap >= 0 ? 1 : -1);
        // Subtracting the radar's own X keeps both chips in one column while the cars steer
        // sideways.
        PlayerRadar.Chip.Position = new Vector2(ChipAt - PlayerRadar.X, shift);
        OpponentRadar.Chip.Position = new Vector2(ChipAt - OpponentRadar.X, -shift);
    }
}
