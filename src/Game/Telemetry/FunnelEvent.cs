/*
 * Numbers the steps explicitly in ascending order, so a step added in between doesn't shift the
 * later ones.
 */
namespace Duneshift.Game.Telemetry;

/// <summary>Steps of new players in the game.</summary>
public enum FunnelEvent
{
    initialize = 0,
    intro_start = 10,
    intro_end = 20,
    playername_start = 30,
    playername_end = 40,
    gamemode_open = 50,
    map_open = 60,
    /// <summary>
    /// Fits between 60 and 70 without moving its neighbours.
    /// </summary>
    challenge_open = 65,
    race_start = 70,
    gastutor_start = 80,
    gastutor_end = 90,
    nitrotutor_start = 100,
    nitrotutor_end = 110,
    gaspressed = 120,
    race_end = 130,
    quit_pressed = 140,
    lobby_return = 150,
    cartutor_start = 160,
    cartutor_enter = 170,
    cartutor_buy = 180,
}
