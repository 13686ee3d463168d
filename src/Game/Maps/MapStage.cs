using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Maps;

/// <summary>A thousand metres of road, centred on its object. In an endless race, each stage has its own weather.</summary>
public sealed class MapStage : Component
{
    private const int FramesBetweenChecks = 5;
    private const float Reach = 500;

    private bool m_UserCarIn;

    /// <summary>Raised with the stage's weather when the player reaches it in an endless race.</summary>
    public event Action<Weather>? WeatherCame;

    /// <summary>Shown only at night.</summary>
    public SceneObject? NightObjects { get; set; }

    /// <summary>Shown by day and in the evening.</summary>
    public SceneObject? DayObjects { get; set; }

    /// <summary>The parts of the road under a roof, where no rain or snow falls, as start and end along the road.</summary>
    public List<Vector2> Roofs { get; set; } = [];

    public ProbabilityItemModel? SeasonProbs { get; set; }

    public ProbabilityItemModel? WeatherCondition { get; set; }

    public Weather CalculateWeather(Season season)
    {
        if (WeatherCondition == null) return Weather.Clear;
        var index = WeatherCondition.GetProbableIndex(null);
        var row = Utility.SeasonToIndex(season);
        if (SeasonProbs != null && row >= 0 && row < SeasonProbs.Factors.Count)
            index = WeatherCondition.GetProbableIndex(SeasonProbs.Factors[row]);
        return Utility.IndexToWeather(index);
    }

    /// <param name="z">The position along the road, in world space.</param>
    public bool HasRoof(float z)
    {
        var place = z - Object.Position.Z;
        foreach (var roof in Roofs)
            if (place > roof.X && place < roof.Y) return true;
        return false;
    }

    public void OnUserEntered()
    {
        if (!RaceContext.Kind.IsEndless()) return;
        WeatherCame?.Invoke(CalculateWeather(RaceContext.Season));
    }

    public void OnUserLeft() { }

    protected override void OnFrame()
    {
        if (Clock.Frame % FramesBetweenChecks != 0 || RaceContext.Player.OrNone() is not { } car) return;
        var isIn = MathF.Abs(car.Position.Z - Object.Position.Z) < Reach;
        if (isIn == m_UserCarIn) return;
        if (isIn) OnUserEntered();
        m_UserCarIn = isIn;
    }
}
