namespace Duneshift.Game.Progression;

internal static class RewardTexts
{
    /// <summary>A reward as text: icon and amount.</summary>
    public static string Tell(this MissionReward reward) => $"{TextPictures.Money(inDiamonds: reward.Coins == 0)} {reward.RewardAmount}";
}
