namespace Duneshift.Game.Progression;

/// <summary>The part of a mission that its levels use.</summary>
public interface ILevelsMissionInterface
{
    MissionKey GetKey();

    /// <summary>The progress of the current level, 0 to 1.</summary>
    float Progress { get; }

    void UpdateProgress(float progress);

    int Level { get; }

    IReadOnlyList<MissionLevel> Levels { get; }
}
