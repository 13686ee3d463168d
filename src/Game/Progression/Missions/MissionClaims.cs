using Duneshift.Engine;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>The claims being sent. Each level is claimed once, however often the player presses.</summary>
internal sealed class MissionClaims(MissionManager manager)
{
    private readonly HashSet<MissionKey> m_Keys = [];

    public bool Contains(IMission mission) => m_Keys.Contains(mission.GetKey());

    public void Send(Mission mission, Action<MissionCompletionResponse> onSuccess, Action onError)
    {
        var key = mission.GetKey();
        // The caller's mission may be out of date: don't claim the next level in place of one that is already claimed.
        if (!mission.CanCompleteLevel || manager.Find(key) != mission)
        {
            onError();
            return;
        }

        m_Keys.Add(key);
        // Send the progress first, since the services check it.
        manager.FlushMissionProgressions();
        OnlineServicePF.CompleteMission(mission, data =>
        {
            m_Keys.Remove(key);
            Take(mission, data, onSuccess);
        }, error =>
        {
            m_Keys.Remove(key);
            if (error == BackendError.OtherPlayer) onError();
            else Refuse(error.MayBeSentAgain ? "ID_MissionClaimUnsent" : error.Is(RefusalReason.MissionOver) ? "ID_MissionOver" : "ID_MissionNotBooked");
        });

        void Refuse(string reason)
        {
            manager.TellRefusal(reason);
            onError();
        }
    }

    private void Take(Mission claimed, MissionCompletionResponseDto data, Action<MissionCompletionResponse> onSuccess)
    {
        var response = new MissionCompletionResponse(data.RewardType, data.RewardAmount, MissionJsonProcessing.CreateMissions(data.UpdatedMissions));
        manager.Replace(response.UpdatedMissions);
        // There is no next level in a set that was replaced.
        if (response.UpdatedMissions.Count == 0) manager.Drop(claimed);
        if (manager.Find(claimed.GetKey()) is { IsCompleted: false } next)
            Guard.Call("A mission", next.Levels[next.Level], static level => level.OnMissionLoaded());
        manager.ForEachActiveMission(level => level.OnMissionCompleted(claimed));
        manager.FlushMissionProgressions();
        manager.TellBars();
        onSuccess(response);
    }
}
