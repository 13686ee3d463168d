/*
 * Places one marker on a road strip to show how much of the way to the finish the user's car has
 * covered. The constructor adds the marker while the panel is hidden, InitPanel labels and shows
 * it, and OnFrame moves it.
 */
using Duneshift.Engine.Interface;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Game.Menus;

/// <summary>Shows the distance to the finish of the first race.</summary>
public sealed class TutorialRadarPanel : Element
{
    public TutorialRadarPanel()
    {
        (Anchor, Shown) = (Anchor.Fill, false);
        var strip = Add(new RoadStrip());
        PlayerRadar = strip.AddRacer();
    }

    public RadarPlayer PlayerRadar { get; }

    public void InitPanel()
    {
        PlayerRadar.InitRadar("ID_You", isPlayer: true);
        Shown = true;
    }

    protected override void OnStarted()
    {
        if (GameManager.Instance?.UserCar is { } car) PlayerRadar.UpdateColor(car.GetBodyColor());
    }

    protected override void OnFrame()
    {
        if (GameManager.Instance is not { UserCar: { } car, FinishLine: { } finish }) return;
        var left = finish.Position.Z - car.Position.Z;
        // The driven part over driven plus remaining: after 300 m with 900 m left, 300 / 1200 puts
        // the marker at 0.25.
        PlayerRadar.Position = RoadStrip.PlaceOf(car.DistanceM / (car.DistanceM + left), car.Position.X);
    }
}
