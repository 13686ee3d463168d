namespace Duneshift.Game.Progression;

internal static class RewardTexts
{
    /// <summary>A reward as players read it: its sign and its amount.</summary>
    public static string Tell(this MissionReward reward) => $"{TextPictures.Money(inDiamonds: reward.Coins == 0)} {reward.RewardAmount}";
}
