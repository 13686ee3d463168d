using System.Text.Json.Nodes;

namespace Duneshift.Contract;

/// <summary>The player's state beyond what the login itself brings.</summary>
internal sealed record WelcomeData : Balances
{
    /// <summary>Additional packs of traffic cars for the player's races.</summary>
    public string[] trafficCarBundles { get; init; } = [];

    /// <summary>The country's numeric code; negative while the player hides it.</summary>
    public int countryUN { get; init; }

    public bool IsAdmin { get; init; }

    /// <summary>The last level whose reward was claimed.</summary>
    public int ClaimedLevel { get; init; }

    public int ClaimedLevelXp { get; init; }

    public CareerStats STATS { get; init; } = null!;

    /// <summary>A <see cref="Contract.ChallengeMode"/>, here as JSON in a text.</summary>
    public string ChallengeMode { get; init; } = null!;

    /// <summary>What each challenge pays. Replaces the login's table, if it is there.</summary>
    public JsonNode? ChallengeReward { get; init; }

    public int OWNED_GARAGE_COUNT { get; init; }

    public GarageLayout GARAGE_POSITIONS { get; init; } = null!;

    public UserPreferences USER_PREFERENCES { get; init; } = null!;

    public UserExpressionsInventory EXPRESSIONS_INVENTORY { get; init; } = null!;

    /// <summary>The designers' table of the bet rooms.</summary>
    public JsonNode ROOMS { get; init; } = null!;

    public RoomProgressionsModel ROOM_PROGRESS { get; init; } = null!;

    public FreeRewardsDto FreeRewards { get; init; } = null!;

    public List<ReceivedGift> RGIFTS { get; init; } = null!;

    public List<FriendRequest> RFREQUESTS { get; init; } = null!;

    public List<SentGiftDto> SENTGIFTS { get; init; } = null!;

    public int SentGiftCount { get; init; }

    public RewardedAdDto RewardedAd { get; init; } = null!;

    public FuelSettings FUELSETTINGS { get; init; } = null!;

    public FixedBundleOffersDto FixedBundleOffers { get; init; } = null!;

    public Dictionary<PowerUp, Price> PowerUpPrices { get; init; } = null!;
}
