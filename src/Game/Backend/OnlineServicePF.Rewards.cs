using Duneshift.Game.Progression;

namespace Duneshift.Game.Backend;

/// <summary>The rewards, and which of them the player has claimed.</summary>
public static partial class OnlineServicePF
{
    private const int LandingDays = 7;
    private const int WeekDays = 7;

    /// <summary>The rewards of each day, repeated after the last one.</summary>
    public static List<TitleDailyReward> m_TitleDailyRewards { get; private set; } = null!;

    /// <summary>The rewards of a new player's first days.</summary>
    public static TitleDailyReward[] m_TitleLandingDailyRewards { get; private set; } = null!;

    public static List<TitleDailyRewardLongTerm> m_TitleSpecialDailyRewards { get; private set; } = null!;

    /// <summary>The rewards of the challenges; level n is at index n - 1.</summary>
    public static List<TitleDailyReward> m_TitleChallengeRewards { get; private set; } = null!;

    public static DailyReward m_DailyReward { get; private set; } = null!;

    public static UserDailyReward m_UserDailyRewards { get; private set; } = null!;

    internal static UserLandingDailyRewardModel m_UserLandingDailyReward { get; private set; } = null!;

    public static IUserDailyReward UserDailyRewards => m_UserDailyRewards;

    public static List<List<TitleDailyRewardView>> GetDailyRewards() => m_TitleDailyRewards.ConvertAll(View);

    /// <summary>The special gifts by the day of their round, counted from 0.</summary>
    public static Dictionary<int, TitleDailyReward> GetSpecialDailyRewards() =>
        m_TitleSpecialDailyRewards.ToDictionary(special => special.DayIndex, special => special.Reward ?? new TitleDailyReward());

    /// <summary>The daily gifts of the week that includes the next one.</summary>
    public static List<List<TitleDailyRewardView>> GetDailyRewardsViewForUI()
    {
        m_UserDailyRewards.CanClaimNow(out var next);
        return [.. GetDailyRewards().Skip(next / WeekDays * WeekDays).Take(WeekDays)];
    }

    /// <summary>The index of the last claimed gift in that week; -1 if there is none.</summary>
    public static int GetDailyRewardsLastClaimedIndexForUI()
    {
        m_UserDailyRewards.CanClaimNow(out var next);
        return next % WeekDays - 1;
    }

    /// <summary>The special gifts by the day of their round, counted from 0.</summary>
    public static Dictionary<int, List<TitleDailyRewardView>> GetSpecialDailyRewardsViewForUI() =>
        GetSpecialDailyRewards().ToDictionary(special => special.Key, special => View(special.Value));

    public static LandingDailyRewardViewModel GetLandingDailyRewardViewModel() => new()
    {
        Rewards = [.. m_TitleLandingDailyRewards.Select(reward => reward.Evaluate2())],
        RewardsOldSystem = [.. m_TitleLandingDailyRewards.Select(reward => reward.Evaluate(selectFirstOfFallbacks: true))],
        ForceFinished = !IsLoggedIn() || m_UserDailyRewards.claimedTime > 0,
        ClaimableIndex = m_UserLandingDailyReward.claimedIndex + 1,
        ClaimedTime = m_UserLandingDailyReward.claimedTime,
    };

    /// <summary>What each challenge level earns, as it is shown.</summary>
    public static List<List<TitleDailyRewardView>> GetChallengeRewardsViewForUI() =>
        m_TitleChallengeRewards.ConvertAll(View);

    private static List<TitleDailyRewardView> View(TitleDailyReward reward) => reward.Evaluate(selectFirstOfFallbacks: false);

    private static void SetDefaultRewards()
    {
        m_TitleDailyRewards = [];
        m_TitleLandingDailyRewards = new TitleDailyReward[LandingDays];
        for (var day = 0; day < LandingDays; day++)
            m_TitleLandingDailyRewards[day] = new TitleDailyReward { Type = "Currency", Code = VIRTUAL_CURRENCY, Amount = 100 };
        m_TitleSpecialDailyRewards = [];
        m_TitleChallengeRewards = [];
        m_DailyReward = new DailyReward();
        m_UserDailyRewards = new UserDailyReward();
        SetDefaultGifts();
        m_UserLandingDailyReward = new UserLandingDailyRewardModel();
    }
}
