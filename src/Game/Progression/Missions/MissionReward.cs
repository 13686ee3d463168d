namespace Duneshift.Game.Progression;

/// <summary>The reward of a level.</summary>
/// <param name="RewardType">One of <see cref="Currency"/>.</param>
public sealed record MissionReward(string RewardType, int RewardAmount)
{
    public int Coins => RewardType == Currency.Coins ? RewardAmount : 0;

    public int Diamonds => RewardAmount - Coins;
}
