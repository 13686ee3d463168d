/*
 * Describes one map by its required level, score factor and random conditions.
 */
namespace Duneshift.Game.Core.Configuration;

public sealed class MapItemModel
{
    public string Name { get; set; } = "";

    public int RequiredLevel { get; set; }

    public float ScoreFactor { get; set; } = 1;

    public int AndroidFarClip { get; set; } = 200;

    /// <summary>
    /// Without chances, as by default, a draw gives -1 for none.
    /// </summary>
    public ProbabilityItemModel SeasonProbs { get; set; } = new();

    public ProbabilityItemModel TimesOfDayProbs { get; set; } = new();

    public List<ProbabilityItemModel> WeatherConditionProbs { get; set; } = [];
}
