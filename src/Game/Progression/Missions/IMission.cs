namespace Duneshift.Game.Progression;

/// <summary>A mission as the screens see it.</summary>
public interface IMission
{
    string Name { get; }

    string Description { get; }

    UIMissionBarData GetBarData();

    /// <summary>The current level waits to be claimed.</summary>
    bool CanCompleteLevel { get; }

    /// <summary>Every level was claimed.</summary>
    bool IsCompleted { get; }

    /// <summary>Claims the current level.</summary>
    /// <param name="onSuccess">Its reward is in the player's balance.</param>
    /// <param name="onError">The services paid nothing, or nobody can tell.</param>
    void CompleteLevel(Action<MissionCompletionResponse> onSuccess, Action onError);

    MissionKey GetKey();

    /// <summary>How many levels were claimed.</summary>
    int Level { get; }

    int MissionMaxLevel { get; }

    MissionReward GetReward();

    string Title { get; }

    string IconId { get; }

    bool CanRestartWithRewardedAd { get; }

    /// <summary>Its place among others; several may share one.</summary>
    int Order { get; }

    /// <summary>The class of its levels.</summary>
    Type LevelType { get; }

    MissionGoToInfo GetGoToInfo();

    MissionFrameType FrameType { get; }
}
