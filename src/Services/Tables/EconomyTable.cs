using System.Text.Json.Serialization;
using Duneshift.Services.Players;

namespace Duneshift.Services.Tables;

/// <summary>The part of economy.json that the services use: what races pay, and what a new player has.</summary>
internal sealed record EconomyTable
{
    public required StartRow Start { get; init; }

    public required EndlessRow EndlessRace { get; init; }

    public required ChallengeRow ChallengeRace { get; init; }

    public required OnlineRow OnlineRace { get; init; }

    public required TutorialRow TutorialRace { get; init; }

    public required TestDriveRow TestDrive { get; init; }

    public required XpRow Xp { get; init; }

    [JsonPropertyName("FUEL")]
    public required FuelRecord Fuel { get; init; }

    [JsonPropertyName("FUELSETTINGS")]
    public FuelSettings FuelSettings { get; init; } = new();

    public required FuelRulesRow FuelRules { get; init; }

    public bool LevelUpFillsTank { get; init; }

    /// <summary>Coins for room for five more cars.</summary>
    public required int GaragePrice { get; init; }

    public required RewardedAdRow RewardedAd { get; init; }

    public required RaceLimitsRow RaceLimits { get; init; }

    public required Dictionary<PowerUp, Price> PowerUpPrices { get; init; }

    [JsonPropertyName("POWER_UP_BUNDLES")]
    public required PowerUpBundlesRow PowerUpBundles { get; init; }

    public required LevelRewardRow[] LevelRewards { get; init; }

    [JsonPropertyName("LANDING_DAILYREWARD")]
    public required RewardRow[] LandingGifts { get; init; }

    [JsonPropertyName("DAILYREWARD2")]
    public required RewardRow[] DailyGifts { get; init; }

    [JsonPropertyName("DAILYREWARD_LONGTERM")]
    public required SpecialGiftRow[] SpecialGifts { get; init; }

    [JsonPropertyName("SPECIAL_DAILYREWARD_RESET_DAYS")]
    public required int SpecialGiftRoundDays { get; init; }

    [JsonPropertyName("DAILYREWARD")]
    public required MonthlyGiftRow[] MonthlyGifts { get; init; }

    public required GiftsRow Gifts { get; init; }

    public required FreeRewardsRow FreeRewards { get; init; }

    public required PlayMoneyRow PlayMoneyUsd { get; init; }

    public required Dictionary<string, decimal> StorePricesUsd { get; init; }

    public required BundleOffer[] SpecialOffers { get; init; }

    /// <summary>One set for each day, in turn.</summary>
    public required BundleOffer[][] LimitedOffers { get; init; }

    public required FixedBundleOffersDto FixedBundleOffers { get; init; }

    internal sealed record StartRow(int CO, int DI, string[] Cars);

    /// <summary>The steps say how many coins each point beyond their beginning pays.</summary>
    internal sealed record EndlessRow(PointStep[] CoinsPerPoint);

    internal sealed record PointStep(int From, double Coins);

    internal sealed record ChallengeRow(int CoinsPerOvertake, double LostRaceFactor);

    internal sealed record OnlineRow(int CoinsPerOvertake, int DrawCoins);

    internal sealed record TutorialRow(int CO, int XP);

    internal sealed record TestDriveRow(double CoinFactor, double XpFactor);

    internal sealed record XpRow(double Race, double PerKilometre, double PerOvertake, double ChallengeWon, double OnlineWon,
        double OnlineLost, double EmptyTankFactor, int MostPerRace);

    internal sealed record FuelRulesRow(int RaceCost);

    internal sealed record RewardedAdRow(int MaxRewardedAdClaimsPerDay, int ClipSeconds);

    /// <summary>The most that a second of racing brings, and how many seconds a player can save up.</summary>
    /// <param name="TopSpeedFactor">How far nitro and power-ups take a car beyond its own top speed.</param>
    /// <param name="LeastSeconds">No result takes less: crash, result and loading.</param>
    /// <param name="SecondsAtStart">For an evening that was driven before there was a connection to make the account.</param>
    /// <param name="CoinsAtStart">What a good driver earns in that evening with the first car; whoever invents results gets it too.</param>
    internal sealed record RaceLimitsRow(double TopSpeedFactor, double OvertakesPerSecond, double PointsPerSecond,
        double CoinsPerSecond, double LeastSeconds, double SecondsAtStart, double CoinsAtStart, double MostSeconds);

    internal sealed record PowerUpBundlesRow(PowerUpBundleRow[] Bundles);

    internal sealed record PowerUpBundleRow(string Id, PowerUp PowerUpType, int PowerUpCount, Price Price);

    internal sealed record LevelRewardRow(int Level, int CO, int DI);

    internal sealed record SpecialGiftRow(int DayIndex, RewardRow Reward);

    /// <param name="Kind">"d" for diamonds, "g" for coins.</param>
    internal sealed record MonthlyGiftRow([property: JsonPropertyName("t")] string Kind, [property: JsonPropertyName("a")] int Amount);

    /// <summary>Gifts for adverts, by currency; those of coins grow with the player's level.</summary>
    internal sealed record GiftsRow(VideoGiftsRow CO, VideoGiftsRow DI, double CoinGrowthPerLevel)
    {
        public VideoGiftsRow? Of(string currency) => currency switch { Currency.Coins => CO, Currency.Diamonds => DI, _ => null };
    }

    /// <summary>By the numbers of their kinds.</summary>
    internal sealed record FreeRewardsRow(Dictionary<int, FreeRewardRow> Rewards)
    {
        public Dictionary<int, FreeRewardRow> Rewards { get; init; } = Rewards ?? [];
    }

    internal sealed record FreeRewardRow(FreeRewardsDto.StageDto[] Stages);

    internal sealed record VideoGiftsRow(int ResetSeconds, VideoGiftRow[] Slots);

    /// <param name="WaitSeconds">From the gift before.</param>
    internal sealed record VideoGiftRow(int Reward, int WaitSeconds);

    /// <summary>What the practice shop can be tried with: some at once, some each week, and never more than a limit.</summary>
    /// <param name="CheckedFrom">Payments from here on take their time.</param>
    internal sealed record PlayMoneyRow(decimal Start, decimal EachWeek, decimal Most, decimal CheckedFrom, int CheckSeconds);
}
