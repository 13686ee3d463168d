using Duneshift.Engine;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Race;

namespace Duneshift.Game.Progression;

/// <summary>
/// The player's missions: daily and weekly ones and achievements. The services assign and reward them; this class tracks their
/// progress.
/// </summary>
public sealed partial class MissionManager
{
    private const long WeekSeconds = 7 * TimeSpan.SecondsPerDay;
    private const int FramesBetweenLooks = 60;

    private static readonly OnePerRun<MissionManager> _instance = new(() => new MissionManager(), manager => manager.m_Events.Listen());

    private readonly MissionEvents m_Events;
    private readonly MissionClaims m_Claims;
    private readonly UnsentProgress m_Unsent;
    private OrderedDictionary<MissionKey, Mission> _missions = [];
    private bool _pulling = true;
    private bool _missionsReceived;
    private bool m_IsOutdated;

    private MissionManager() =>
        (m_Events, m_Claims, m_Unsent) = (new MissionEvents(this), new MissionClaims(this), new UnsentProgress(this));

    /// <summary>Raised when all missions were loaded, or some were replaced by new ones.</summary>
    public event Action<List<IMission>>? OnMissionProgressesLoaded;

    /// <summary>Raised when a level is completed and can be claimed.</summary>
    public event Action<IMission>? OnMissionBecameClaimable;

    public event Action? OnMissionBarsUpdated;

    /// <summary>Raised when a claim was refused, with the reason for the player.</summary>
    public event Action<string>? OnMissionClaimRefused;

    public static MissionManager Instance => _instance.Value;

    /// <summary>Epoch seconds by the services' clock.</summary>
    public static long Now => OnlineServicePF.ServerTimeSecondsSinceEpoch;

    public long DailiesAcquiredTime { get; private set; }

    public long WeekliesAcquiredTime { get; private set; }

    public long DailiesResetTime => DailiesAcquiredTime + TimeSpan.SecondsPerDay;

    public long WeekliesResetTime => WeekliesAcquiredTime + WeekSeconds;

    public long DailiesTimeSecondsUntilReset => DailiesResetTime - Now;

    public long WeekliesTimeSecondsUntilReset => WeekliesResetTime - Now;

    public static string GameModeEnumToLocalizedString(GameMode mode) => mode switch
    {
        GameMode.Single => Localization.Localize("ID_FreeEndlessDrive"),
        GameMode.Multi => Localization.Localize("ID_Online1on1"),
        GameMode.Challenge => Localization.Localize("ID_ChallengeMode"),
        _ => "",
    };

    /// <summary>Races between friends and test drives don't count.</summary>
    public static bool MissionsAreNotTracked() => RaceContext.Kind == RaceKind.TestDrive || RaceContext.Kind.IsAmongFriends();

    /// <summary>Called whenever the garage opens, since many statistics are reported during races.</summary>
    public void Initialize()
    {
        if (_missionsReceived) m_Events.OnMissionsLoaded();
    }

    public List<Mission> GetMissions() => [.. _missions.Values];

    public List<IMission> GetDisplayableMissions() => [.. _missions.Values];

    public IMission GetMission(MissionKey key) => _missions[key];

    /// <summary>The description of a level of the achievement of that kind.</summary>
    public string GetAchievementDescription(string missionType, int missionLevel)
    {
        if (FindAchievement(missionType)?.Levels.ElementAtOrDefault(missionLevel) is { } level) return level.Description;
        Log.Error($"could not get the achievement description for missionType: {missionType} and missionLevel: {missionLevel}");
        return "";
    }

    /// <summary>Called when a race is created.</summary>
    public void OnGameManagerInitialized() => m_Events.Listen(GameManager.Instance!);

    /// <summary>Loads all missions.</summary>
    public void Pull(Action? onSuccess = null, Action? onError = null)
    {
        _pulling = true;
        OnlineServicePF.GetClientMissionData(data =>
        {
            _pulling = false;
            TakeOver(data);
            onSuccess?.Invoke();
        }, () =>
        {
            // Otherwise the missions of another account could stay all day, and count nothing.
            (_pulling, m_IsOutdated) = (false, true);
            onError?.Invoke();
        });
    }

    /// <summary>Claims the mission's level. Exactly one of the two callbacks is called.</summary>
    public void MissionCompleted(Mission mission, Action<MissionCompletionResponse> onSuccess, Action onError) =>
        m_Claims.Send(mission, onSuccess, onError);

    /// <summary>Replaces missions with new ones from the services.</summary>
    public void UpdateMissionsWithNewData(List<Mission> missions)
    {
        Replace(missions);
        var keys = missions.ConvertAll(mission => mission.GetKey());
        OnMissionProgressesLoaded?.Invoke([.. _missions.Values.Where(mission => keys.Contains(mission.GetKey()))]);
    }

    /// <summary>Sends progress that the services don't have yet.</summary>
    public void FlushMissionProgressions(Action? callback = null) => m_Unsent.Send(callback);

    /// <summary>Called by missions whose progress has changed.</summary>
    public void InformMissionProgressionUpdated(Mission mission)
    {
        m_Unsent.Add(mission);
        OnMissionBarsUpdated?.Invoke();
        if (mission.IsJustDone) OnMissionBecameClaimable?.Invoke(mission);
    }

    /// <summary>Runs an action for the current level of each mission. An error in one doesn't affect the others.</summary>
    /// <param name="action">Tells them of an event.</param>
    /// <param name="booked">When the services have booked it, which some missions may already include.</param>
    internal void ForEachActiveMission(Action<MissionLevel> action, long booked = long.MaxValue)
    {
        // The player has changed the account, and its missions are still on their way. It must not complete those of the old one.
        if (!m_Unsent.IsOfPlayer) return;
        for (var i = 0; i < _missions.Count; i++)
        {
            if (_missions.GetAt(i).Value is { IsCompleted: false } mission && mission.Counted <= booked)
                Guard.Call("A mission", mission.Levels[mission.Level], action);
        }
    }

    /// <summary>The missions' mode for a kind of race.</summary>
    internal static GameMode GetGameModeForMissions(RaceKind kind) => kind switch
    {
        RaceKind.Challenge => GameMode.Challenge,
        RaceKind.Tutorial => GameMode.Tutorial,
        _ => kind.IsDuel() ? GameMode.Multi : GameMode.Single,
    };

    internal Mission? Find(MissionKey key) => _missions.GetValueOrDefault(key);

    /// <summary>Finds the achievement of that kind; daily missions may have the same kind.</summary>
    internal Mission? FindAchievement(string missionType) =>
        _missions.Values.FirstOrDefault(mission => mission.MissionGroup == MissionGroups.Achievements && mission.MissionType == missionType);

    internal bool IsBeingClaimed(IMission mission) => m_Claims.Contains(mission);

    /// <summary>Replaces missions with the same keys.</summary>
    internal void Replace(List<Mission> missions)
    {
        foreach (var mission in missions)
        {
            m_Unsent.Forget(mission);
            _missions[mission.GetKey()] = mission;
        }
    }

    /// <summary>Removes a mission that is gone with its claim, and reloads the others: the claim may have completed its day.</summary>
    internal void Drop(Mission mission)
    {
        if (Find(mission.GetKey()) == mission) _missions.Remove(mission.GetKey());
        Reload();
    }

    /// <summary>Loads the missions again, once the player is in the garage.</summary>
    internal void Reload() => m_IsOutdated = true;

    internal void TellBars() => OnMissionBarsUpdated?.Invoke();

    /// <summary>Tells the player why a claim was refused, and reloads the missions.</summary>
    internal void TellRefusal(string reason)
    {
        Reload();
        // The reward waits again.
        TellBars();
        OnMissionClaimRefused?.Invoke(Localization.Localize(reason));
    }

    /// <summary>Called in every frame in the garage.</summary>
    internal void Look()
    {
        if (Clock.Frame % FramesBetweenLooks != 0 || _pulling) return;
        // Without a connection each question takes long to fail, and the login and the results would wait behind it.
        if (!OnlineServicePF.IsLoggedIn() || !BackendClient.IsReachable) return;
        // A race whose result is still on its way may have completed a mission that new ones would replace.
        if (UnsentResults.AreOnTheirWay) return;
        m_Unsent.SendAgain();
        if (!m_IsOutdated && Now <= DailiesResetTime && Now <= WeekliesResetTime) return;
        Log.Info("Pulling missions again because daily or weekly missions have become outdated");
        Pull();
    }

    /// <summary>Called regularly during a race, so that little progress is lost if the program is killed.</summary>
    internal void KeepProgress() => m_Unsent.Keep();

    /// <inheritdoc cref="KeptProgress.Forget"/>
    internal void ForgetPlayer() => m_Unsent.ForgetPlayer();

    private void TakeOver(ClientMissionDto data)
    {
        // Replacing the missions would lose what they have counted in the running race, so the garage fetches them again.
        m_IsOutdated = _missionsReceived && GameManager.Instance != null;
        if (m_IsOutdated) return;
        var table = new OrderedDictionary<MissionKey, Mission>();
        foreach (var mission in MissionJsonProcessing.CreateMissions(data.ActiveMissionProgressions)) table[mission.GetKey()] = mission;
        m_Unsent.Merge(table);
        var times = data.AcquiredTimes;
        (_missions, DailiesAcquiredTime, WeekliesAcquiredTime) = (table, times.DAILY_MISSIONS_ACQUIRED_TIME, times.WEEKLY_MISSIONS_ACQUIRED_TIME);
        _missionsReceived = true;
        OnMissionProgressesLoaded?.Invoke(GetDisplayableMissions());
        m_Events.OnMissionsLoaded();
    }
}
