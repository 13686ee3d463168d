using Duneshift.Engine;
using Duneshift.Game.Progression;

namespace Duneshift.Game.Backend;

/// <summary>The player's missions, which the services hand out, check and pay.</summary>
public static partial class OnlineServicePF
{
    /// <summary>
    /// Seconds. Race results that are still on their way may prove a mission, so its claim waits for them this long at most.
    /// </summary>
    private const float LongestWaitForResults = 5;

    /// <param name="onSuccess">With the answer.</param>
    /// <param name="onError">No answer came.</param>
    internal static void GetClientMissionData(Action<ClientMissionDto> onSuccess, Action? onError = null) =>
        BackendClient.Send(new GetClientMissionData2Request(), onSuccess, error =>
        {
            ReportMissionError("getClientMissionData", error);
            onError?.Invoke();
        });

    /// <summary>Tells the services how far missions have come; exactly one of the two callbacks follows.</summary>
    internal static void SetMissionProgressions(List<MissionProgressionDto> data, Action onSuccess, Action onError) =>
        BackendClient.Send(new SaveMissionProgressionsRequest([.. data]), _ => onSuccess(), error =>
        {
            OnPlayFabError(error);
            onError();
        });

    /// <summary>Claims the level of a mission that is done. Its reward is in the balance before the callback.</summary>
    /// <param name="mission">With the level that is meant.</param>
    /// <param name="onSuccess">With the answer.</param>
    /// <param name="onError">The services paid nothing, or their answer got lost.</param>
    internal static void CompleteMission(Mission mission, Action<MissionCompletionResponseDto> onSuccess, Action<BackendError> onError)
    {
        var wish = new CompleteMissionRequest(mission.Id, mission.MissionGroup, mission.Level, mission.Restarts, mission.Acquired);
        WaitForValueOrTimeout(() => !UnsentResults.AreWaiting, () => SendOnce(wish, onSuccess, onError), LongestWaitForResults);
    }

    /// <summary>Restarts a completed mission, for a video that was watched.</summary>
    public static void RestartMissionWithRewardedAd(MissionKey missionKey, Action? callback = null) =>
        SendUntilAnswered(new RestartMissionWithRewardedAdRequest(missionKey.Id, missionKey.MissionGroup), reply =>
        {
            MissionManager.Instance.UpdateMissionsWithNewData(MissionJsonProcessing.CreateMissions(reply.UpdatedMissions));
            callback?.Invoke();
        });

    /// <summary>A connection that is down is no fault of the game.</summary>
    private static void ReportMissionError(string function, BackendError error)
    {
        if (error.MayBeSentAgain) OnPlayFabError(error);
        else Log.Warning($"{function} error: {error.Name} {error.Message}");
    }
}
