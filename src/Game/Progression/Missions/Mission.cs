namespace Duneshift.Game.Progression;

/// <summary>
/// A series of levels of one kind, which the player completes one after the other. The services confirm each claim and decide
/// what follows; they then send the mission again.
/// </summary>
public sealed class Mission : IMission, ILevelsMissionInterface
{
    /// <summary>The progress from which on a level can be claimed.</summary>
    internal const float Claimable = 0.99f;

    private readonly List<MissionLevel> m_Levels = [];
    private float _progress;

    internal Mission(MissionDto record, Type kind)
    {
        (Id, MissionGroup, IconId, Order) = (record.Id, record.MissionGroup, record.IconId, record.Order);
        (Level, Restarts, MaxRestarts) = (record.Level, record.Restarts, record.MaxRestarts);
        (_progress, Changed, Acquired, Counted) = (record.Progress, record.Changed, record.Acquired, record.Counted);
        foreach (var properties in record.Levels)
        {
            var level = MissionKinds.Create(kind);
            level.Init(new OrderedDictionary<string, string?>(properties.Select(entry => KeyValuePair.Create(entry.Key, entry.Value.AsText()))), this);
            m_Levels.Add(level);
        }
    }

    public int Id { get; }

    public string MissionGroup { get; }

    public string IconId { get; }

    public int Order { get; }

    public int Level { get; }

    public int Restarts { get; }

    public int MaxRestarts { get; }

    public IReadOnlyList<MissionLevel> Levels => m_Levels;

    /// <summary>Epoch seconds at which the progress was made.</summary>
    public long Changed { get; private set; }

    /// <summary>Epoch seconds at which its set of missions began.</summary>
    public long Acquired { get; }

    /// <summary>Epoch seconds up to which the services have counted towards it, too. What they booked before is in its progress.</summary>
    public long Counted { get; }

    public float Progress => IsCompleted ? 1 : _progress;

    public bool IsCompleted => Level >= Levels.Count;

    public bool CanCompleteLevel => !IsCompleted && Progress >= Claimable && !MissionManager.Instance.IsBeingClaimed(this);

    public bool CanRestartWithRewardedAd => Restarts < MaxRestarts;

    public int MissionMaxLevel => Levels.Count;

    public string MissionType => LevelType.Name;

    public Type LevelType => Levels[0].GetType();

    public MissionFrameType FrameType =>
        LevelType == typeof(CompleteAllDailyMissionsMission) ? MissionFrameType.Big : MissionFrameType.Normal;

    public string Name => Shown.Name;

    public string Title => Shown.Title;

    public string Description => Shown.Description;

    public string RewardType => Shown.RewardType;

    public int RewardAmount => Shown.RewardAmount;

    /// <summary>The current level; a completed mission still shows its last.</summary>
    private MissionLevel Shown => Levels[LastLevel()];

    /// <summary>The title for all missions of a kind.</summary>
    public static string GetTitleFromMissionType(string missionType) => MissionKinds.Find(missionType) is { } kind
        ? MissionKinds.Create(kind).Title
        : missionType;

    public int LastLevel() => Math.Min(Level, Levels.Count - 1);

    public MissionKey GetKey() => new(Id, MissionGroup);

    public MissionReward GetReward() => new(RewardType, RewardAmount);

    public UIMissionBarData GetBarData()
    {
        var bar = Shown.GetBarData();
        // Limit the bar: a statistic can exceed its goal, and may also be reported later than the goal was reached.
        return bar with { Current = Progress >= Claimable ? bar.Max : Math.Min(bar.Current, bar.Max) };
    }

    public MissionGoToInfo GetGoToInfo()
    {
        var wishes = Shown.Properties;
        return new MissionGoToInfo(
            MissionType,
            Enum.TryParse<MissionManager.GameMode>(wishes.GetValueOrDefault("RequiredGameMode"), out var mode) ? mode : null,
            wishes.GetValueOrDefault("RequiredMap"));
    }

    public void CompleteLevel(Action<MissionCompletionResponse> onSuccess, Action onError) =>
        MissionManager.Instance.MissionCompleted(this, onSuccess, onError);

    /// <summary>Whether the last change of the progress has made the level claimable.</summary>
    internal bool IsJustDone { get; private set; }

    /// <summary>Sets the progress of the current level. A completed level stays completed.</summary>
    public void UpdateProgress(float progress)
    {
        var old = _progress;
        _progress = Math.Max(old, progress) > Claimable ? 1 : old == Claimable ? old : progress;
        if (_progress == old) return;
        IsJustDone = CanCompleteLevel && old < Claimable;
        Changed = MissionManager.Now;
        MissionManager.Instance.InformMissionProgressionUpdated(this);
    }

    /// <summary>
    /// Merges progress that only this device has for the same level: the higher progress, or the newer one for a winning streak,
    /// which can end. False if the services' progress is kept.
    /// </summary>
    internal bool Merge(MissionProgressionDto known)
    {
        if (known.Level != Level || known.Acquired != Acquired || IsCompleted || _progress >= Claimable) return false;
        var isNews = LevelType == typeof(WinComboMission) && known.Progress < Claimable
            ? known.Changed > Changed
            : known.Progress > _progress;
        if (isNews) (_progress, Changed) = (known.Progress, known.Changed);
        return isNews;
    }
}
