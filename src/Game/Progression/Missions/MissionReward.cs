namespace Duneshift.Game.Progression;

/// <summary>What a level pays.</summary>
/// <param name="RewardType">"CO" for coins, "DI" for diamonds.</param>
public sealed record MissionReward(string RewardType, int RewardAmount)
{
    public int Coins => RewardType == "CO" ? RewardAmount : 0;

    public int Diamonds => RewardAmount - Coins;
}
