namespace Duneshift.Game.Progression;

/// <summary>A mission as its levels see it.</summary>
public interface ILevelsMissionInterface
{
    MissionKey GetKey();

    /// <summary>Of the current level, 0 to 1.</summary>
    float Progress { get; }

    void UpdateProgress(float progress);

    int Level { get; }

    IReadOnlyList<MissionLevel> Levels { get; }
}
