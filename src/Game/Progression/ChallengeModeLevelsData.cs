namespace Duneshift.Game.Progression;

/// <summary>The challenge ladder.</summary>
public sealed class ChallengeModeLevelsData
{
    public List<ChallengeModeLevelData> Levels { get; set; } = [];
}
