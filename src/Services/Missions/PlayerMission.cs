using System.Text.Json.Nodes;
using Duneshift.Services.Functions;
using Duneshift.Services.Tables;

namespace Duneshift.Services.Missions;

/// <summary>A player's mission with its goal and progress.</summary>
internal sealed class PlayerMission(Call call, MissionSet set, MissionRow row, MissionState state)
{
    /// <summary>From here on clients count a level as done.</summary>
    private const double Done = 0.99;

    public MissionSet Set => set;

    public string Kind => row.MissionType;

    public MissionState State => state;

    public bool IsCompleted => state.Level >= row.Levels.Length;

    public bool CanRestart => IsCompleted && state.Restarts < row.MaxRestarts;

    /// <summary>The client reports the level as done, and the services' own records confirm it.</summary>
    public bool CanClaim => !IsCompleted && state.Progress >= Done && new Counters(call).Prove(row, state, Done);

    /// <summary>
    /// The levels that the player has reached or still can. Who owns every car gets no more test drives, so those missions end there.
    /// </summary>
    public int LevelsInReach
    {
        get
        {
            var isOver = !IsCompleted && Kind is "TestDriveMission" or "TotalTestDrivesMission"
                && call.Tables.Cars.Values.All(car => !car.IsLent || call.Player.Belongings.Owns(car.CarName))
                && !new Counters(call).Prove(row, state, Done);
            return isOver ? state.Level : row.Levels.Length;
        }
    }

    /// <summary>What the current level pays.</summary>
    public (string Currency, int Amount) Reward
    {
        get
        {
            var level = Grown(row.Levels[state.Level]);
            return (level["RewardType"]!.GetValue<string>(), level["RewardAmount"]!.GetValue<int>());
        }
    }

    /// <summary>Begins a level; whatever was done before counts for others.</summary>
    public void Begin(int level)
    {
        (state.Level, state.Progress) = (level, 0);
        state.Since = state.Changed = call.Now;
        state.Before = IsCompleted ? [] : new Counters(call).Remember(row, level);
    }

    /// <summary>
    /// Takes what one of the player's devices tells of the current level. The higher progress wins; of a winning streak, which
    /// may end, the newer.
    /// </summary>
    public void Take(double progress, long changed)
    {
        changed = Math.Min(changed, call.Now);
        var isNews = Kind == "WinComboMission" ? progress >= Done || changed >= state.Changed : progress > state.Progress;
        if (isNews && state.Progress < Done) (state.Progress, state.Changed) = (Math.Clamp(progress, 0, 1), changed);
    }

    /// <summary>Raises the progress to what the services' own records show.</summary>
    public void TakeFromBooks()
    {
        if (!IsCompleted && new Counters(call).Measure(row, state) is var done && done > state.Progress) Take(done, call.Now);
    }

    /// <summary>As clients read it.</summary>
    public MissionDto Tell() => new()
    {
        Id = row.Id,
        MissionType = row.MissionType,
        MissionGroup = row.MissionGroup,
        Progress = (float)state.Progress,
        Level = state.Level,
        Levels = [.. row.Levels.Take(LevelsInReach).Select(Grown)],
        IconId = row.IconId,
        Restarts = state.Restarts,
        MaxRestarts = row.MaxRestarts,
        Order = row.Order,
        Changed = state.Changed,
        Counted = !IsCompleted && new Counters(call).AreExact(row, state) ? call.Now : 0,
        Acquired = set.Acquired,
    };

    private JsonObject Grown(JsonObject level)
    {
        var table = call.Tables.Missions;
        var grown = level.DeepClone().AsObject();
        if (table.CoinRewardGrowthAppliesTo.Contains(set.Group) && level["RewardType"]!.GetValue<string>() == Currency.Coins)
        {
            var growth = 1 + table.CoinRewardGrowthPerLevel * (set.PlayerLevel - 1);
            grown["RewardAmount"] = (int)Math.Round(level["RewardAmount"]!.GetValue<int>() * growth);
        }

        return grown;
    }
}
