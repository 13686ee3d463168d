/*
 * Separates single from multiplayer games, with values implied by their order.
 */
namespace Duneshift.Game.Telemetry;

public enum GameType
{
    SingleEndless,
    MultiRandom,
    MultiLink,
    MultiChallenge,
    SingleChallenge,
}
