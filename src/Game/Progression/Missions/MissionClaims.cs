using Duneshift.Engine;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>Claims that are on their way. Each level is claimed once, however often the player presses.</summary>
internal sealed class MissionClaims(MissionManager manager)
{
    private readonly HashSet<MissionKey> m_Keys = [];

    /// <summary>The ids of claims whose answers got lost: whoever tries again is paid for the same one.</summary>
    private readonly Dictionary<MissionKey, string> m_Unanswered = [];

    public bool Contains(IMission mission) => m_Keys.Contains(mission.GetKey());

    /// <summary>The services have told how the mission stands; whatever is claimed next is another level.</summary>
    public void Forget(MissionKey key) => m_Unanswered.Remove(key);

    public void Send(Mission mission, Action<MissionCompletionResponse> onSuccess, Action onError)
    {
        if (manager.IsOver(mission))
        {
            Refuse("ID_MissionOver");
            return;
        }

        var key = mission.GetKey();
        // Whoever still holds what has been claimed means that level, not the next one.
        if (!mission.CanCompleteLevel || manager.Find(key) != mission)
        {
            onError();
            return;
        }

        m_Keys.Add(key);
        // The services look at the progress that they know.
        manager.FlushMissionProgressions();
        var request = m_Unanswered.GetValueOrDefault(key) ?? Guid.NewGuid().ToString();
        OnlineServicePF.CompleteMission(key, data =>
        {
            m_Keys.Remove(key);
            Take(mission, data, onSuccess);
        }, error =>
        {
            m_Keys.Remove(key);
            if (error.MayBeSentAgain) m_Unanswered[key] = request;
            Refuse(error.MayBeSentAgain ? "ID_MissionClaimUnsent" : error.Name == "MissionOver" ? "ID_MissionOver" : "ID_MissionNotBooked");
        }, request);

        void Refuse(string reason)
        {
            manager.TellRefusal(reason);
            onError();
        }
    }

    private void Take(Mission claimed, string data, Action<MissionCompletionResponse> onSuccess)
    {
        var response = MissionJsonProcessing.DeserializeMissionCompletionResponse(data);
        manager.Replace(response.UpdatedMissions);
        if (manager.Find(claimed.GetKey()) is { IsCompleted: false } next)
            Guard.Call("A mission", next.Levels[next.Level], static level => level.OnMissionLoaded());
        manager.ForEachActiveMission(level => level.OnMissionCompleted(claimed));
        manager.FlushMissionProgressions();
        manager.TellBars();
        onSuccess(response);
    }
}
