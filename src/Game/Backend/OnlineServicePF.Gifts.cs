using System.Text.Json.Nodes;
using Duneshift.Game.Progression;

namespace Duneshift.Game.Backend;

/// <summary>
/// Claims of gifts and of what levels bring. Whatever an answer says, balances are taken over as the services tell them;
/// nothing is added up here.
/// </summary>
public static partial class OnlineServicePF
{
    private static Gift m_GiftCO = null!;
    private static Gift m_GiftDI = null!;

    /// <summary>Raised when gifts of coins have come to be ready, or no longer are.</summary>
    public static event Action? GiftAvailabilityChangedCO;

    /// <summary>The same for gifts of diamonds.</summary>
    public static event Action? GiftAvailabilityChangedDI;

    public static bool IsGiftAvailableCO
    {
        get;
        private set
        {
            if (field == value) return;
            field = value;
            GiftAvailabilityChangedCO?.Invoke();
        }
    }

    public static bool IsGiftAvailableDI
    {
        get;
        private set
        {
            if (field == value) return;
            field = value;
            GiftAvailabilityChangedDI?.Invoke();
        }
    }

    public static FreeRewardsModel FreeRewardsModel { get; private set; } = null!;

    public static Gift GetGift(GiftType type) => type == GiftType.Cash ? m_GiftCO : m_GiftDI;

    /// <summary>Whether one of them can be taken now.</summary>
    public static bool CheckGift(Gift gift) => gift.IsOver || gift.Next is { RemainingSeconds: 0 };

    /// <summary>Asks for a new player's gift of the day.</summary>
    /// <param name="callback">Gets the answer, or nothing when there was none.</param>
    public static void ClaimLandingDailyReward(Action<LandingDailyRewardClaimResult?> callback) =>
        Claim("claimLandingDailyReward", new { }, reply =>
        {
            var result = reply.AsRecord<LandingDailyRewardClaimResult>();
            m_UserLandingDailyReward = result?.LandingDailyReward ?? m_UserLandingDailyReward;
            if (result?.RewardClaimResult is { } balances) ParseRewardClaimResult(balances);
            callback(result);
        });

    /// <summary>Asks for the daily gift.</summary>
    /// <param name="callback">Gets the answer, or nothing when there was none.</param>
    public static void ClaimDailyReward2(Action<DailyRewardClaimResultRaw?> callback) =>
        Claim("claimDailyReward2", new { }, reply =>
        {
            var result = reply.AsRecord<DailyRewardClaimResultRaw>();
            if (result != null)
            {
                m_UserDailyRewards.claimedTime = result.ClaimedTime;
                m_UserDailyRewards.claimedIndex = result.ClaimedIndex;
                m_UserDailyRewards.specialRewardDayTracker = result.SpecialRewardDayTracker;
                m_UserDailyRewards.day0ClaimedTime = result.Day0ClaimedTime;
            }

            if (result?.RewardClaimResult is { } balances) ParseRewardClaimResult(balances);
            callback(result);
        });

    /// <summary>Claims from the older monthly table, which is left to developers.</summary>
    /// <param name="callback">Gets what it brought, or nothing when it brought nothing.</param>
    public static void ClaimDailyReward(Action<DailyRewardItem?> callback) => Claim("claimDailyReward", new { }, reply =>
    {
        if (reply?["ClaimedIndex"].AsInt() is { } index) m_DailyReward.SetFromBackend(index, reply["ClaimedTime"].AsInt() ?? 0);
        if (reply?["Claimed"].AsInt() == 1) GetUserInventory(TriggerInventoryUpdated);
        callback(reply?["Claimed"].AsInt() == 1 ? m_DailyReward.LastClaimed : null);
    });

    /// <summary>Asks what the levels reached since the last claim bring, or claims it.</summary>
    /// <param name="claim">1 to claim it.</param>
    /// <param name="callback">Gets the levels from and to, and the coins and diamonds: all 0 without an answer, and when there is nothing.</param>
    public static void ClaimLevel2(int claim, Action<int, int, int, int> callback) => Claim("claimLevel2", new { Claim = claim }, reply =>
    {
        var isClaimed = reply?["Claimed"].AsInt() == 1;
        var (from, to) = (reply?["OldLevel"].AsInt() ?? 0, reply?["ClaimedLevel"].AsInt() ?? 0);
        if (reply != null)
        {
            // Also without a claim: the last one may have been paid though its answer got lost.
            (Coins, Diamonds) = (reply["NewAmountCO"].AsInt() ?? Coins, reply["NewAmountDI"].AsInt() ?? Diamonds);
            (LastClaimedLevel, LastClaimedLevelXp) = (isClaimed ? to : from, reply["ClaimedLevelXp"].AsInt() ?? LastClaimedLevelXp);
            TriggerInventoryUpdated();
        }

        var counts = isClaimed || claim == 0;
        callback(from, to, counts ? reply?["BalanceChangeCO"].AsInt() ?? 0 : 0, counts ? reply?["BalanceChangeDI"].AsInt() ?? 0 : 0);
    });

    /// <summary>Asks for the gifts for videos as they stand, or for the next of them.</summary>
    /// <param name="watchAd">A video was watched for it.</param>
    /// <param name="giftType">Which gifts.</param>
    /// <param name="callback">Gets what was granted, also when that is nothing.</param>
    public static void HandleRewardedGifts(bool watchAd, GiftType giftType, Action<int>? callback = null)
    {
        var currency = giftType == GiftType.Cash ? VIRTUAL_CURRENCY : VIRTUAL_CURRENCY_DIAMOND;
        Claim("handleRewardedGifts", new { watch = watchAd ? 1 : 0, vc = currency }, reply =>
        {
            GetGift(giftType).ParseGiftResult(reply);
            ParseFunctionResultAndCallback(reply);
            callback?.Invoke(reply?["BalanceChange"].AsInt() ?? 0);
        });
    }

    /// <summary>Takes a free reward that needs no video. The callback comes once it is granted.</summary>
    public static void ClaimFreeReward(MultiStageClaimableRewardType rewardType, Action callback) =>
        SendUntilAnswered("claimFreeReward", new { RewardType = (int)rewardType }, reply =>
        {
            ParseModelUpdatesResponse(reply);
            callback();
        });

    /// <summary>The answer follows in any case; without one it is nothing.</summary>
    private static void Claim(string function, object wish, Action<JsonObject?> answered)
    {
        if (IsLoggedIn()) SendOnce(function, wish, answered, () => answered(null));
        else WaitForSeconds(0, () => answered(null));
    }

    private static void TakeFreeRewards(JsonObject reply)
    {
        if (reply["FreeRewards"].AsRecord<FreeRewardsDto>() is { } rewards) FreeRewardsModel.Parse(rewards);
    }

    private static void UpdateGifts() => (IsGiftAvailableCO, IsGiftAvailableDI) = (CheckGift(m_GiftCO), CheckGift(m_GiftDI));

    private static void SetDefaultGifts()
    {
        GiftAvailabilityChangedCO = GiftAvailabilityChangedDI = null;
        (m_GiftCO, m_GiftDI, FreeRewardsModel) = (new Gift(), new Gift(), new FreeRewardsModel());
        UpdateGifts();
    }
}
