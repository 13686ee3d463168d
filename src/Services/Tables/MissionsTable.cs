using System.Text.Json.Serialization;

namespace Duneshift.Services.Tables;

/// <summary>All missions: sets that take turns by the day and by the week, and achievements that stay.</summary>
internal sealed record MissionsTable
{
    public const string DailyGroup = "DAILY_MISSIONS";

    public const string WeeklyGroup = "WEEKLY_MISSIONS";

    public const string AchievementGroup = "ACHIEVEMENTS";

    /// <summary>The share of a reward's coins that each level of the player adds.</summary>
    public required double CoinRewardGrowthPerLevel { get; init; }

    /// <summary>The groups whose rewards grow.</summary>
    public required string[] CoinRewardGrowthAppliesTo { get; init; }

    [JsonPropertyName(DailyGroup)]
    public required MissionRow[][] Daily { get; init; }

    [JsonPropertyName(WeeklyGroup)]
    public required MissionRow[][] Weekly { get; init; }

    [JsonPropertyName(AchievementGroup)]
    public required MissionRow[] Achievements { get; init; }

    [JsonIgnore]
    public MissionGroup[] Groups => field ??=
    [
        new(DailyGroup, TimeSpan.SecondsPerDay, Daily),
        new(WeeklyGroup, 7 * TimeSpan.SecondsPerDay, Weekly),
        new(AchievementGroup, long.MaxValue, [Achievements]),
    ];
}
