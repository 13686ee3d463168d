namespace Duneshift.Game.Garage;

/// <summary>Every menu of the garage.</summary>
public enum GarageScreen
{
    Main,
    Shop,
    ModeSelection,
    Leaderboard,
    Loading,
    Profile,
    Approve,
    Settings,
    Conflict,
    ConnectAccount,
    GiftCash,
    GiftDiamond,
    Nickname,
    Social,
    Notif,
    MapSelection,
    FuelWarning,
    ChallengeMode,
    DeleteAccount,
    BetModeSelection,
    Customization,
    CarInterior,
}
