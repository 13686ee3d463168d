using Duneshift.Engine;
using Duneshift.Game.Progression;

namespace Duneshift.Game.Backend;

/// <summary>The player's missions, which the services hand out, check and pay.</summary>
public static partial class OnlineServicePF
{
    /// <summary>Results that are on their way prove what was done in the races; a claim waits for them so many seconds at most.</summary>
    private const float LongestWaitForResults = 5;

    /// <param name="onSuccess">With the answer as JSON.</param>
    /// <param name="onError">No answer came.</param>
    public static void GetClientMissionData(Action<string> onSuccess, Action? onError = null) =>
        BackendClient.Send("getClientMissionData2", null, reply => onSuccess(reply?.ToJsonString() ?? ""), error =>
        {
            ReportMissionError("getClientMissionData", error);
            onError?.Invoke();
        });

    /// <summary>Tells the services how far missions have come.</summary>
    public static void SetMissionProgressions(List<MissionProgressionDto> data, Action? onSuccess = null) =>
        Ask("saveMissionProgressions", new { Progressions = data }, _ => onSuccess?.Invoke());

    /// <summary>Claims the level of a mission that is done. Its reward is in the balance before the callback.</summary>
    /// <param name="onSuccess">With the answer as JSON.</param>
    /// <param name="onError">The services paid nothing, or their answer got lost.</param>
    /// <param name="requestId">The same for every try at one level, which is paid once.</param>
    public static void CompleteMission(MissionKey missionKey, Action<string> onSuccess, Action<BackendError> onError, string requestId) =>
        WaitForValueOrTimeout(() => !UnsentResults.AreWaiting, () => BackendClient.Send("completeMission", missionKey, reply =>
        {
            TakeBalances(reply);
            onSuccess(reply?.ToJsonString() ?? "");
        }, error =>
        {
            ReportMissionError("completeMission", error);
            if (error.MayBeSentAgain) ClearDoubt();
            onError(error);
        }, requestId), LongestWaitForResults);

    /// <summary>Lets a completed mission begin anew, for a video that was watched.</summary>
    public static void RestartMissionWithRewardedAd(MissionKey missionKey, Action? callback = null) =>
        SendUntilAnswered("restartMissionWithRewardedAd", missionKey, reply =>
        {
            var response = MissionJsonProcessing.DeserializeMissionCompletionResponse(reply.ToJsonString());
            MissionManager.Instance.UpdateMissionsWithNewData(response.UpdatedMissions);
            callback?.Invoke();
        });

    /// <summary>A connection that is down is no fault of the game.</summary>
    private static void ReportMissionError(string function, BackendError error)
    {
        if (error.MayBeSentAgain) OnPlayFabError(error);
        else Log.Warning($"{function} error: {error.Name} {error.Message}");
    }
}
