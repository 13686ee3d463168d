using Duneshift.Engine.Scenes;
using Duneshift.Game.Race;

namespace Duneshift.Benchmarks.Driving;

/// <summary>Keeps the weather of a race, which would otherwise change along the road.</summary>
public sealed class LastingWeather : Component
{
    public Weather Weather { get; set; }

    protected override void OnFrame() => GameManager.Instance!.Weather = Weather;
}
