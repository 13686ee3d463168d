using Duneshift.Game.Progression;

namespace Duneshift.Game.Backend;

/// <summary>The player's missions, which the services assign, check and pay.</summary>
public static partial class OnlineServicePF
{
    /// <summary>
    /// Seconds. Race results that are still on their way may prove a mission, so its claim waits for them this long at most.
    /// </summary>
    private const float LongestWaitForResults = 5;

    /// <param name="onSuccess">Called with the answer.</param>
    /// <param name="onError">Called if there was no answer.</param>
    internal static void GetClientMissionData(Action<ClientMissionDto> onSuccess, Action? onError = null) =>
        BackendClient.Send(new GetClientMissionData2Request(), onSuccess, error =>
        {
            LogFailure("getClientMissionData error", error);
            onError?.Invoke();
        });

    /// <summary>Sends the progress of missions. Exactly one of the two callbacks is called.</summary>
    internal static void SetMissionProgressions(List<MissionProgressionDto> data, Action onSuccess, Action onError) =>
        BackendClient.Send(new SaveMissionProgressionsRequest([.. data]), _ => onSuccess(), error =>
        {
            OnPlayFabError(error);
            onError();
        });

    /// <summary>Claims a completed level of a mission. The balance includes the reward before the callback is called.</summary>
    /// <param name="mission">The mission with the level to claim.</param>
    /// <param name="onSuccess">Called with the answer.</param>
    /// <param name="onError">The services paid nothing, or their answer got lost.</param>
    internal static void CompleteMission(Mission mission, Action<MissionCompletionResponseDto> onSuccess, Action<BackendError> onError)
    {
        var wish = new CompleteMissionRequest(mission.Id, mission.MissionGroup, mission.Level, mission.Restarts, mission.Acquired);
        var player = PlayFabId;
        WaitForValueOrTimeout(() => !UnsentResults.AreWaiting, () =>
        {
            if (player == PlayFabId) SendOnce(wish, onSuccess, onError);
            else onError(BackendError.OtherPlayer);
        }, LongestWaitForResults);
    }

    /// <summary>Restarts a completed mission, for a video that was watched. Exactly one of the two callbacks follows.</summary>
    public static void RestartMissionWithRewardedAd(MissionKey missionKey, Action? callback = null, Action? callIfRefused = null) =>
        SendUntilAnswered(new RestartMissionWithRewardedAdRequest(missionKey.Id, missionKey.MissionGroup), reply =>
        {
            MissionManager.Instance.UpdateMissionsWithNewData(MissionJsonProcessing.CreateMissions(reply.UpdatedMissions));
            callback?.Invoke();
        }, callIfRefused);
}
