/*
 * Has its own numbering, which must not be mixed with that of the other funnels: gamemode_open is
 * 130 here but 210 in FunnelEventV2, where 130 means missiontutor_start.
 */
namespace Duneshift.Game.Telemetry;

/// <summary>Steps of every player's first use of the game's modes.</summary>
public enum FunnelEventV3
{
    gamemode_open = 130,
    tour_selection_open = 140,
    map_selection_open = 150,
    challenge_mode_open = 155,
    pvprace_start = 160,
    pvprace_end = 170,
    endless_race_start = 180,
    endless_race_continue = 185,
    endless_race_end = 190,
    challenge_race_start = 191,
    challenge_race_continue = 192,
    challenge_race_end = 193,
    lobby_return_second_time = 195,
    cardealer_clicked = 200,
    carbuy_clicked = 210,
    mission_claimed = 220,
    upgrade_complete = 230,
}
