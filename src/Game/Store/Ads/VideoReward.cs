/*
 * Chooses the icon and amount that a video's sign shows for the reason it is watched; it only
 * describes the reward and grants nothing.
 */
using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Store;

/// <summary>The reward for a video, as an icon and an amount.</summary>
public sealed record VideoReward(Icon Sign, int Amount = 0)
{
    public static VideoReward For(RewardType reason, object? parameter)
    {
        var fuel = OnlineServicePF.FuelStoreSettings;
        // With 3 units per video and a factor of 2, a special offer shows 6. A race multiplier
        // whose parameter isn't an int falls through to the gift, without an amount.
        return reason switch
        {
            RewardType.Fuel or RewardType.FuelWantMore => new VideoReward(Icons.Fuel, fuel.AdUnits),
            RewardType.FuelSpecialOffer or RewardType.FuelSpecialWantMore => new VideoReward(Icons.Fuel, fuel.AdUnits * fuel.SpecialOfferFactor),
            RewardType.RaceMultiplier when parameter is int coins => new VideoReward(Icons.Coin, coins),
            RewardType.ContinueEndless or RewardType.ContinueChallenge or RewardType.MissionRestart => new VideoReward(Icons.Retry),
            RewardType.TestDrive or RewardType.RewardedItemUnlock => new VideoReward(Icons.Car),
            _ => new VideoReward(Icons.Gift),
        };
    }
}
