namespace Duneshift.Game.Progression;

/// <summary>The part of a mission that the screens use.</summary>
public interface IMission
{
    string Name { get; }

    string Description { get; }

    UIMissionBarData GetBarData();

    /// <summary>Whether the current level can be claimed.</summary>
    bool CanCompleteLevel { get; }

    /// <summary>Whether all levels were claimed.</summary>
    bool IsCompleted { get; }

    /// <summary>Claims the current level.</summary>
    /// <param name="onSuccess">Called when the reward was added to the player's balance.</param>
    /// <param name="onError">Called if the services refused the claim or didn't answer.</param>
    void CompleteLevel(Action<MissionCompletionResponse> onSuccess, Action onError);

    MissionKey GetKey();

    /// <summary>The number of claimed levels.</summary>
    int Level { get; }

    int MissionMaxLevel { get; }

    MissionReward GetReward();

    string Title { get; }

    string IconId { get; }

    bool CanRestartWithRewardedAd { get; }

    /// <summary>Its position in lists; several missions may have the same.</summary>
    int Order { get; }

    /// <summary>The class of its levels.</summary>
    Type LevelType { get; }

    MissionGoToInfo GetGoToInfo();

    MissionFrameType FrameType { get; }
}
