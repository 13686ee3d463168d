using Duneshift.Game.Progression;

namespace Duneshift.Game.Backend;

/// <summary>Claims of gifts and of rewards for levels.</summary>
public static partial class OnlineServicePF
{
    private static Gift m_GiftCO = null!;
    private static Gift m_GiftDI = null!;

    /// <summary>The number of the day since 1970, by the services' time.</summary>
    private static long Today => ServerTimeSecondsSinceEpoch / TimeSpan.SecondsPerDay;

    /// <summary>Raised when gifts of coins have become available, or no longer are.</summary>
    public static event Action? GiftAvailabilityChangedCO;

    /// <summary>Raised when gifts of diamonds have become available, or no longer are.</summary>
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

    /// <summary>Whether the next of these gifts can be taken now.</summary>
    public static bool CheckGift(Gift gift) => gift.IsOver || gift.Next is { RemainingSeconds: 0 };

    /// <summary>Asks for a new player's gift of the day.</summary>
    /// <param name="callback">Called with the answer, or null if there was none.</param>
    internal static void ClaimLandingDailyReward(Action<LandingDailyRewardClaimResult?> callback) =>
        Claim(new ClaimLandingDailyRewardRequest(Today), result =>
        {
            if (result != null)
            {
                m_UserLandingDailyReward = result.LandingDailyReward;
                ParseRewardClaimResult(result.RewardClaimResult);
            }

            callback(result);
        });

    /// <summary>Asks for the daily gift.</summary>
    /// <param name="callback">Called with the answer, or null if there was none.</param>
    internal static void ClaimDailyReward2(Action<DailyRewardClaimResultRaw?> callback) =>
        Claim(new ClaimDailyReward2Request(Today), result =>
        {
            if (result != null)
            {
                m_UserDailyRewards.claimedTime = result.ClaimedTime;
                m_UserDailyRewards.claimedIndex = result.ClaimedIndex;
                m_UserDailyRewards.specialRewardDayTracker = result.SpecialRewardDayTracker;
                m_UserDailyRewards.day0ClaimedTime = result.Day0ClaimedTime;
                ParseRewardClaimResult(result.RewardClaimResult);
            }

            callback(result);
        });

    /// <summary>Claims from the older monthly table, which is left to developers.</summary>
    /// <param name="callback">Called with the reward, or null if there was none.</param>
    public static void ClaimDailyReward(Action<DailyRewardItem?> callback) => Claim(new ClaimDailyRewardRequest(Today), result =>
    {
        if (result != null) m_DailyReward.SetFromBackend(result.ClaimedIndex, (int)result.ClaimedTime);
        callback(result?.Claimed == 1 ? m_DailyReward.LastClaimed : null);
    });

    /// <summary>Asks what the levels reached since the last claim bring, or claims it.</summary>
    /// <param name="claim">1 to claim it.</param>
    /// <param name="callback">Called with the first and last level, and the coins and diamonds. All are 0 if there was no answer
    /// or no reward.</param>
    public static void ClaimLevel2(int claim, Action<int, int, int, int> callback) => Claim(new ClaimLevel2Request(claim, MyLevel), result =>
    {
        if (result == null)
        {
            callback(0, 0, 0, 0);
            return;
        }

        var (from, to, isClaimed) = (result.OldLevel, result.ClaimedLevel, result.Claimed == 1);
        (LastClaimedLevel, LastClaimedLevelXp) = (isClaimed ? to : from, result.ClaimedLevelXp);
        if (isClaimed || claim == 0) callback(from, to, result.BalanceChangeCO, result.BalanceChangeDI);
        else callback(from, to, 0, 0);
    });

    /// <summary>Claims all levels reached since the last claim at once, which is left to developers.</summary>
    /// <param name="callback">Called with the first and last level, and the coins; not if there was nothing to claim.</param>
    public static void ClaimLevel(Action<int, int, int>? callback = null) => Ask(new ClaimLevelRequest(), result =>
    {
        if (result.Claimed != 1) return;
        (LastClaimedLevel, LastClaimedLevelXp) = (result.ClaimedLevel, MyXp);
        Registry.Save();
        callback?.Invoke(result.OldLevel, result.ClaimedLevel, result.BalanceChangeCO);
    });

    /// <summary>Asks for all gifts for videos as they stand.</summary>
    public static void RefreshGifts()
    {
        HandleRewardedGifts(false, GiftType.Cash);
        HandleRewardedGifts(false, GiftType.Diamond);
    }

    /// <summary>Asks for the gifts for videos as they stand, or for the next of them.</summary>
    /// <param name="watchAd">A video was watched for it.</param>
    /// <param name="giftType">Which gifts.</param>
    /// <param name="callback">Called with the granted amount, which may be 0.</param>
    public static void HandleRewardedGifts(bool watchAd, GiftType giftType, Action<int>? callback = null)
    {
        var (gift, currency) = (GetGift(giftType), giftType == GiftType.Cash ? VIRTUAL_CURRENCY : VIRTUAL_CURRENCY_DIAMOND);
        Claim(new HandleRewardedGiftsRequest(watchAd ? 1 : 0, currency, gift.NextIndex, Today), reply =>
        {
            if (reply != null) gift.ParseGiftResult(reply);
            callback?.Invoke(reply?.BalanceChange ?? 0);
        });
    }

    /// <summary>Claims a free reward that needs no video. Exactly one of the two callbacks follows.</summary>
    public static void ClaimFreeReward(MultiStageClaimableRewardType rewardType, Action callback, Action? callIfRefused = null) =>
        SendUntilAnswered(FreeRewardsModel.WishFor(rewardType), reply =>
        {
            FreeRewardsModel.Parse(reply.FreeRewards);
            callback();
        }, callIfRefused);

    /// <summary>Calls back in any case, with null if there was no answer.</summary>
    private static void Claim<TReply>(IRequest<TReply> wish, Action<TReply?> answered) where TReply : class
    {
        if (IsLoggedIn()) SendOnce(wish, answered, _ => answered(null));
        else WaitForSeconds(0, () => answered(null));
    }

    private static void UpdateGifts() => (IsGiftAvailableCO, IsGiftAvailableDI) = (CheckGift(m_GiftCO), CheckGift(m_GiftDI));

    private static void SetDefaultGifts()
    {
        GiftAvailabilityChangedCO = GiftAvailabilityChangedDI = null;
        FreeRewardsModel?.Dispose();
        (m_GiftCO, m_GiftDI, FreeRewardsModel) = (new Gift(), new Gift(), new FreeRewardsModel());
        UpdateGifts();
    }
}
