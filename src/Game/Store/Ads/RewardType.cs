namespace Duneshift.Game.Store;

/// <summary>What a rewarded video is shown for. The services use the same names.</summary>
public enum RewardType
{
    Gift,
    ContinueEndless,
    TestDrive,
    Fuel,
    FuelSpecialOffer,
    MissionRestart,
    RaceMultiplier,
    ForgiveLostBet,
    ContinueChallenge,
    FuelWantMore,
    FuelSpecialWantMore,
    FreeReward,
    RewardedItemUnlock,
    RewardedExpressionsUnlock,
    VehicleUpgrade,
    VehiclePaint,
    VehicleSkin,
}
