using System.Text.Json.Serialization;

namespace Duneshift.Services.Tables;

/// <summary>All missions: sets that take turns by the day and by the week, and achievements that stay.</summary>
internal sealed record MissionsTable
{
    /// <summary>The share of a reward's coins that each level of the player adds.</summary>
    public required double CoinRewardGrowthPerLevel { get; init; }

    /// <summary>The groups whose rewards grow.</summary>
    public required string[] CoinRewardGrowthAppliesTo { get; init; }

    [JsonPropertyName(MissionGroups.Dailies)]
    public required MissionRow[][] Daily { get; init; }

    [JsonPropertyName(MissionGroups.Weeklies)]
    public required MissionRow[][] Weekly { get; init; }

    [JsonPropertyName(MissionGroups.Achievements)]
    public required MissionRow[] Achievements { get; init; }

    [JsonIgnore]
    public MissionGroup[] Groups => field ??=
    [
        new(MissionGroups.Dailies, TimeSpan.SecondsPerDay, Daily),
        new(MissionGroups.Weeklies, 7 * TimeSpan.SecondsPerDay, Weekly),
        new(MissionGroups.Achievements, long.MaxValue, [Achievements]),
    ];
}
