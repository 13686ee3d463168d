/*
 * Tells what a payment was for: SendCurrencySpent writes the member's name as the source, so
 * renaming a member changes the reports.
 */
namespace Duneshift.Game.Telemetry;

/// <summary>What the player spent coins or diamonds on.</summary>
public enum EconomyCurrencySpent
{
    BuyCar,
    UpgradeSpeed,
    UpgradeHandling,
    UpgradeBraking,
    UpgradeNitro,
    UpgradeAcceleration,
    ApplyColor,
    ApplySkin,
    Fuel,
    ChatPack,
    EmojiPack,
    Avatar,
    Horn,
    HelmetCustomization,
    GloveCustomization,
    SuitCustomization,
    LobbyBetLose,
    NitroPowerUp,
    SuperSpeedPowerUp,
}
