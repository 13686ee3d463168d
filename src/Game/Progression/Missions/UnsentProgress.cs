using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>Progress that the services haven't confirmed yet. It is sent until they do, if necessary after a restart.</summary>
internal sealed class UnsentProgress
{
    private readonly MissionManager m_Manager;
    private readonly KeptProgress m_Kept = new();
    private readonly HashSet<MissionKey> _dirtyMissionProgressions = [];
    private readonly HashSet<MissionProgressionDto> m_OnTheWay = [];
    private string m_Player = "";
    private bool m_IsKept = true;
    private double m_LastTry;

    public UnsentProgress(MissionManager manager)
    {
        m_Manager = manager;
        GameHost.Quit += Keep;
    }

    /// <summary>Whether the present missions belong to the account that is logged in.</summary>
    public bool IsOfPlayer => m_Player == OnlineServicePF.PlayFabId;

    private IEnumerable<Mission> Missions => _dirtyMissionProgressions.Select(m_Manager.Find).OfType<Mission>();

    public void Add(Mission mission)
    {
        _dirtyMissionProgressions.Add(mission.GetKey());
        m_IsKept = false;
        // The player has seen that the mission is done, so this must survive a crash.
        if (mission.CanCompleteLevel) Keep();
    }

    /// <summary>Drops the progress of a mission whose state the services have just sent.</summary>
    public void Forget(Mission mission) => m_IsKept &= !_dirtyMissionProgressions.Remove(mission.GetKey());

    /// <inheritdoc cref="KeptProgress.Forget"/>
    public void ForgetPlayer()
    {
        _dirtyMissionProgressions.Clear();
        m_IsKept = true;
        m_Kept.Forget(m_Player);
    }

    /// <summary>Adds the unconfirmed progress to missions from the services.</summary>
    public void Merge(OrderedDictionary<MissionKey, Mission> missions)
    {
        var player = OnlineServicePF.PlayFabId;
        var unsent = player == m_Player ? MissionJsonProcessing.SerializeMissionProgressions(Missions) : m_Kept.Of(player);
        (m_Player, m_IsKept) = (player, false);
        _dirtyMissionProgressions.Clear();
        var late = new List<MissionProgressionDto>();
        foreach (var progress in unsent)
        {
            var key = new MissionKey(progress.Id, progress.MissionGroup);
            if (!missions.TryGetValue(key, out var mission))
            {
                if (progress.Progress >= Mission.Claimable) late.Add(progress);
            }
            else if (mission.Merge(progress))
            {
                _dirtyMissionProgressions.Add(key);
            }
        }

        // The player has quit in a race that completed yesterday's missions. The services still pay them once they know.
        if (late.Count > 0) OnlineServicePF.SetMissionProgressions(late, m_Manager.Reload, () => { });
    }

    /// <summary>Stores it on the device.</summary>
    public void Keep()
    {
        if (m_IsKept) return;
        m_IsKept = true;
        m_Kept.Keep(m_Player, MissionJsonProcessing.SerializeMissionProgressions(Missions));
    }

    /// <param name="callback">Called when the services have received all new progress.</param>
    public void Send(Action? callback = null)
    {
        Keep();
        var sent = MissionJsonProcessing.SerializeMissionProgressions(Missions).Except(m_OnTheWay).ToList();
        if (sent.Count == 0)
        {
            callback?.Invoke();
            return;
        }

        if (!OnlineServicePF.IsLoggedIn()) return;
        m_LastTry = Clock.Real;
        m_OnTheWay.UnionWith(sent);
        OnlineServicePF.SetMissionProgressions(sent, () =>
        {
            m_OnTheWay.ExceptWith(sent);
            // Progress that has changed since still has to be sent.
            foreach (var mission in MissionJsonProcessing.SerializeMissionProgressions(Missions).Intersect(sent))
                _dirtyMissionProgressions.Remove(new MissionKey(mission.Id, mission.MissionGroup));
            m_IsKept = false;
            Keep();
            callback?.Invoke();
        }, () => m_OnTheWay.ExceptWith(sent));
    }

    /// <summary>Sends the progress again, unless the last request may still be answered.</summary>
    public void SendAgain()
    {
        if (_dirtyMissionProgressions.Count > 0 && Clock.Real - m_LastTry > OnlineServicePF.SecondsBetweenTries) Send();
    }
}
