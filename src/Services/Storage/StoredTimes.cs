using System.Text.Json.Nodes;
using Duneshift.Services.Players;
using static Duneshift.Services.Storage.TimeMeaning;

namespace Duneshift.Services.Storage;

/// <summary>
/// What every stored time means; all are in epoch seconds. A new one has to be added here: the tests find those that are missing.
/// </summary>
internal static class StoredTimes
{
    /// <summary>Each of them is a <see cref="Moment"/>.</summary>
    public static readonly TimeColumn[] Columns =
    [
        new("accounts", "created"), new("sessions", "created"), new("ledger", "time"),
        new("payments", "time"), new("payments", "ready"), new("duels", "start"), new("tickets", "created"), new("tickets", "asked"),
        new("friends", "since"), new("friend_requests", "time"), new("friend_gifts", "time"), new("invites", "created"),
        new("identity_tokens", "created"), new("statistics", "value", $"name = '{Statistics.Activity}'"),
    ];

    /// <summary>
    /// The times in documents and duels, by the document and the value's name in it. Everything within a value has the same meaning.
    /// </summary>
    private static readonly Dictionary<string, TimeMeaning> m_Documents = new()
    {
        ["BegunAdverts.Clips"] = Moment,
        ["Companions.Time"] = Moment,
        ["DAILYREWARD.claimedTime"] = Moment,
        ["DAILYREWARD2.claimedTime"] = Moment,
        ["DAILYREWARD2.day0ClaimedTime"] = Moment,
        ["duels.FirstRace"] = Name,
        ["duels.LastEnd"] = Moment,
        ["duels.SecondRace"] = Name,
        ["duels.Start"] = Moment,
        ["FUEL.FuelTime"] = Moment,
        ["FUEL.LimitlessExpireTime"] = Until,
        ["FUEL.SpecialOfferUntil"] = Until,
        ["FreeRewards.LastClaimTime"] = Moment,
        ["LANDING_DAILYREWARD.claimedTime"] = Moment,
        ["MISSIONS.Acquired"] = DayBegin,
        ["MISSIONS.Changed"] = Moment,
        ["MISSIONS.Since"] = Moment,
        ["OpenBet.StartTime"] = Name,
        ["PaidTime.Moment"] = Moment,
        ["RaceStarts.Time"] = Name,
        ["RewardedAd.LastRewardedAdClaimDayStart"] = Moment,
        ["UserPreferencesChosen"] = Moment,
        ["VideoGiftsCO.Begun"] = Moment,
        ["VideoGiftsCO.LastTaken"] = Moment,
        ["VideoGiftsDI.Begun"] = Moment,
        ["VideoGiftsDI.LastTaken"] = Moment,
    };

    private static readonly HashSet<string> m_Timed = [.. m_Documents.Keys.Select(name => name.Split('.')[0])];

    /// <summary>The numbers in a document; the meaning is null for those that are no times.</summary>
    public static IEnumerable<(string Name, JsonValue Value, TimeMeaning? Meaning)> NumbersIn(string document, JsonNode? root)
    {
        return Search(document, root, MeaningOf(document));

        IEnumerable<(string, JsonValue, TimeMeaning?)> Search(string name, JsonNode? node, TimeMeaning? meaning) => node switch
        {
            JsonObject values => values.SelectMany(value =>
                Search($"{document}.{value.Key}", value.Value, MeaningOf($"{document}.{value.Key}") ?? meaning)),
            JsonArray values => values.SelectMany(value => Search(name, value, meaning)),
            JsonValue value when value.TryGetValue(out long _) => [(name, value, meaning)],
            _ => [],
        };
    }

    /// <summary>Only such a document needs to be read; others may be plain text.</summary>
    public static bool AreIn(string document) => m_Timed.Contains(document);

    private static TimeMeaning? MeaningOf(string name) => m_Documents.TryGetValue(name, out var meaning) ? meaning : null;
}
