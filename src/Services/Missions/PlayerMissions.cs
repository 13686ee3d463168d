using Duneshift.Services.Functions;
using Duneshift.Services.Players;
using Duneshift.Services.Tables;

namespace Duneshift.Services.Missions;

/// <summary>All missions of a player: the sets of this day and this week, and the achievements.</summary>
internal sealed class PlayerMissions
{
    private const string Document = "MISSIONS";

    /// <summary>The statistic with the seconds by which the player's clock is ahead of the services'.</summary>
    public const string ClockAhead = "ClockAhead";

    /// <summary>
    /// By the player's clock, when hardly anybody plays. In the evening, new missions would replace those just being worked on.
    /// </summary>
    private const int HourOfTurn = 4;

    /// <summary>The kind that asks for all others of the day.</summary>
    private const string DayMission = "CompleteAllDailyMissionsMission";

    /// <summary>A claim that was sent in time may arrive when the next set has taken its turn.</summary>
    private const int TravelSeconds = 10;

    private readonly Call m_Call;
    private readonly List<MissionSet> m_Sets;

    private PlayerMissions(Call call)
    {
        m_Call = call;
        m_Sets = call.Player.Documents.Read<List<MissionSet>>(Document) ?? [];
    }

    public static PlayerMissions Of(Call call) => new(call);

    /// <summary>Lets a player begin with a set that is under way.</summary>
    public static void Begin(Player player, MissionSet set) => player.Documents.Write(Document, new[] { set });

    public void Save() => m_Call.Player.Documents.Write(Document, m_Sets);

    /// <summary>
    /// Assigns every set of missions that is due. Before, it makes up for what no device has counted, because the missions or an answer
    /// didn't reach it: what was done yesterday can still be claimed.
    /// </summary>
    public void HandOut()
    {
        foreach (var group in m_Call.Tables.Missions.Groups)
        {
            if (Current(group.Name) is { } set)
                foreach (var mission in Of(set)) mission.TakeFromBooks();
            HandOut(group);
        }

        Save();
    }

    /// <summary>When the current set of a group was handed out.</summary>
    public long AcquiredTime(string group) => Current(group)!.Acquired;

    /// <summary>
    /// All present missions that aren't out of reach, and those of the sets before that are done and were not claimed yet.
    /// </summary>
    public IEnumerable<PlayerMission> All() => m_Call.Tables.Missions.Groups
        .SelectMany(group => m_Sets.Where(set => set.Group == group.Name))
        .SelectMany(Of)
        .Where(mission => mission.Set == Current(mission.Set.Group) ? mission.LevelsInReach > 0 : mission.CanClaim);

    /// <summary>
    /// The mission of that name while it can be worked on, also a moment longer than its set. What is done can be claimed until the
    /// next set is over, too.
    /// </summary>
    /// <param name="id">Within the group.</param>
    /// <param name="group">Its name.</param>
    /// <param name="acquired">When its set was handed out; null for the newest.</param>
    public PlayerMission? Find(int id, string? group, long? acquired = null) =>
        Named(id, group, acquired).LastOrDefault(mission => IsOpen(mission.Set) || mission.CanClaim);

    /// <summary>
    /// The mission that a device has worked on. Its set may be over by now: a race can begin before the next set's turn and end after it.
    /// </summary>
    public PlayerMission? Find(MissionProgressionDto told) =>
        Named(told.Id, told.MissionGroup, told.Acquired > 0 ? told.Acquired : null).LastOrDefault();

    /// <summary>The mission of that name as clients take it over, or nothing once its set is over.</summary>
    public MissionDto[] Tell(int id, string? group)
    {
        if (Find(id, group) is not { } mission || mission.Set != Current(mission.Set.Group)) return [];
        // The answer may be a repeated one, and the player may have raced since.
        mission.TakeFromBooks();
        return [mission.Tell()];
    }

    /// <summary>Counts the day on which the last of its missions was claimed.</summary>
    public void CountDay(PlayerMission claimed)
    {
        if (claimed.Set is not { Group: MissionGroups.Dailies, IsFinished: false } set || claimed.Kind == DayMission
            || !Of(set).All(mission => mission.IsCompleted || mission.Kind == DayMission)) return;
        set.IsFinished = true;
        m_Call.Player.Statistics.Add(Statistics.DaysFinished, 1);
        // Only the device that claims would count the day, and its answer may get lost. The next day's set isn't affected.
        foreach (var mission in All().Where(mission => mission.Set.Group != MissionGroups.Dailies).Concat(Of(set)).Where(mission => mission.Kind == DayMission))
            mission.TakeFromBooks();
    }

    private MissionSet? Current(string group) => m_Sets.FindLast(set => set.Group == group);

    private void HandOut(MissionGroup group)
    {
        var set = Current(group.Name);
        var passed = m_Call.Now - (set?.Acquired ?? 0);
        if (set == null || passed >= group.Seconds)
        {
            m_Sets.RemoveAll(old => old.Group == group.Name && old != set);
            // Always at the same time of the day, however late the player comes. After a longer absence a new week begins.
            var late = set == null ? SecondsSinceTurn() : passed % TimeSpan.SecondsPerDay;
            set = new MissionSet(group.Name, set?.Turn + 1 ?? 0, m_Call.Player.Level) { Acquired = m_Call.Now - late };
            m_Sets.Add(set);
        }

        // Achievements may have been added since the player began.
        foreach (var row in group.SetOf(set.Turn).Where(row => set.Missions.TrueForAll(state => state.Id != row.Id)))
        {
            var state = new MissionState { Id = row.Id };
            set.Missions.Add(state);
            new PlayerMission(m_Call, set, row, state).Begin(0);
        }
    }

    private long SecondsSinceTurn()
    {
        var passed = m_Call.Now + m_Call.Player.Statistics[ClockAhead] - HourOfTurn * TimeSpan.SecondsPerHour;
        return (passed % TimeSpan.SecondsPerDay + TimeSpan.SecondsPerDay) % TimeSpan.SecondsPerDay;
    }

    private IEnumerable<PlayerMission> Named(int id, string? group, long? acquired) => m_Sets
        .Where(set => set.Group == group && set.Acquired == (acquired ?? set.Acquired))
        .SelectMany(Of)
        .Where(mission => mission.State.Id == id);

    private bool IsOpen(MissionSet set) => m_Call.Now - set.Acquired - TravelSeconds < GroupOf(set).Seconds;

    private MissionGroup GroupOf(MissionSet set) => Array.Find(m_Call.Tables.Missions.Groups, group => group.Name == set.Group)!;

    private IEnumerable<PlayerMission> Of(MissionSet set) =>
        from row in GroupOf(set).SetOf(set.Turn)
        let state = set.Missions.Find(state => state.Id == row.Id)
        where state != null
        select new PlayerMission(m_Call, set, row, state);
}
