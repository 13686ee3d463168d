namespace Duneshift.Game.Store;

/// <summary>Why a rewarded video is shown. The services know the reasons by these names.</summary>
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
