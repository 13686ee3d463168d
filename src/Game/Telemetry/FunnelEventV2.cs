/*
 * Orders the steps of the tour by explicit numbers. SendFunnelEventV2 puts both number and name
 * into the event's name, as in funnelv2_130_missiontutor_start, so changing either one makes it a
 * different event. Gaps of 10 leave room for further steps.
 */
namespace Duneshift.Game.Telemetry;

/// <summary>Steps of the guided tour through the first race and the garage.</summary>
public enum FunnelEventV2
{
    initialize = 0,
    intro_start = 10,
    intro_end = 20,
    steeringtutor_start = 30,
    steeringtutor_end = 40,
    braketutor_start = 50,
    braketutor_end = 60,
    gastutor_start = 70,
    gastutor_end = 80,
    nitrotutor_start = 90,
    nitrotutor_end = 100,
    tutorialrace_end = 110,
    lobby_return = 120,
    missiontutor_start = 130,
    missiontutor_end = 140,
    cartutor_start = 150,
    cartutor_enter = 160,
    cartutor_buy = 170,
    upgradetutor_start = 180,
    upgradetutor_end = 190,
    multitutor_start = 200,
    gamemode_open = 210,
    tour_selection_open = 220,
    multitutor_end = 230,
    leveltutor = 240,
    leveltutor_claim = 250,
    playername_start = 260,
    playername_end = 270,
}
