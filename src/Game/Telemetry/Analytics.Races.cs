/*
 * Reports races from the start to the result, together with stakes, rooms and play counts.
 * SendRaceStarted reports a stake as spent, and SendRaceResult reports twice the stake as earned
 * after a win; both ask GetStake. The result also raises the counters in Registry through
 * CountRace and adds a second event for challenges. Larger events go to Publish and Mobile with
 * separate parameter lists, while small ones use Send. Rank and the room's name are read at the
 * time of sending, not passed in by callers.
 */
using System.Text.Json;
using Duneshift.Game.Backend;
using Duneshift.Game.Online;
using Duneshift.Game.Race;

namespace Duneshift.Game.Telemetry;

/// <summary>Events about the start and end of races.</summary>
public sealed partial class Analytics
{
    public void SendLevelStarted()
    {
        Send("level_started", ("rank", Rank));
        SendTimePassedEvent();
    }

    public void SendLevelCompleted()
    {
        Send("level_completed", ("rank", Rank));
        SendTimePassedEvent();
        // The level is read as it stands at this call and has to equal a threshold: 20 sends
        // "level_completed_20", while 21 sends nothing.
        SendIfReached("level_completed_", Registry.GantrelLevel, m_LevelsCompleted);
    }

    public void SendRaceStarted(
        GameType raceType, string car, string map, int carOverall, int fuelAmount, double fuelPercentage, string botSettingName)
    {
        var fee = GetStake(raceType);
        // Races without a stake give 0 here and report no spending.
        if (fee > 0) SendCurrencySpent(EconomyCurrencySpent.LobbyBetLose, fee, 0, isFinalDif: true);
        // Tells races of one type apart: the chosen room while bets are active, or the challenge
        // level counted from 1, so index 4 is sent as 5. Other races send -1, and so do random
        // matches without bets.
        var raceIndex = raceType switch
        {
            GameType.MultiRandom when MultiplayerManager.IsBetSystemActive => MultiplayerManager.SelectedRoom,
            GameType.SingleChallenge => GameManager.CurrentChallengeModeLevelIndex + 1,
            _ => -1,
        };
        // Only this list carries custom_data; the remaining values are repeated for Mobile below.
        // A change to a shared parameter has to be made in both lists.
        Publish(
            "race_started", ("race_type", $"{raceType}"), ("car_type", car), ("map_type", map), ("car_overall", carOverall),
            ("fuel_amount", fuelAmount), ("rank", Rank), ("fuel_percentage", fuelPercentage), ("race_index", raceIndex),
            ("custom_data", GetCustomData(botSettingName)));
        Mobile(
            "race_started", ("race_type", $"{raceType}"), ("car_type", car), ("map_type", map), ("car_overall", carOverall),
            ("fuel_amount", fuelAmount), ("rank", Rank), ("race_index", raceIndex), ("fuel_percentage", fuelPercentage));
    }

    public void SendRaceResult(
        GameType raceType, string car, string result, int carOverall, int xpDif, int carDif, int crashCount, int distance,
        int xp, int botpower, string botSettingName, int score)
    {
        Publish(
            "race_result", ("race_type", $"{raceType}"), ("car_type", car), ("result", result), ("car_overall", carOverall),
            ("opponent_exp_dif", xpDif), ("opponent_car_dif", carDif), ("score", score), ("crash_count", crashCount),
            ("distance", distance), ("bot_power", botpower), ("xp_gained", xp), ("custom_data", GetCustomData(botSettingName)));
        // The same values as above except custom_data, in a different order.
        Mobile(
            "race_result", ("race_type", $"{raceType}"), ("car_type", car), ("result", result), ("car_overall", carOverall),
            ("opponent_exp_dif", xpDif), ("opponent_car_dif", carDif), ("crash_count", crashCount), ("distance", distance),
            ("xp_gained", xp), ("bot_power", botpower), ("score", score));
        // The comparison is exact and case-sensitive: a result other than "win" counts as played
        // but not as won, and earns nothing below.
        CountRace(raceType, isWon: result == "win");
        if (raceType == GameType.SingleChallenge) SendChallengeResult(car, result, carOverall);
        // The pattern binds fee only if the stake is above 0. A stake of 500 reports 1000 as
        // earned, which with the 500 reported at the start leaves a gain of 500. The stake is read
        // anew here, so it must still be that of the finished race.
        if (result == "win" && GetStake(raceType) is > 0 and var fee)
            SendCurrencyEarned(EconomyCurrencyEarned.LobbyBetEarn, 2 * fee, 0, isFinalDif: false);
    }

    public void SendChallengeStarted(string carType)
    {
        // The index counts from 0, while reported levels start at 1.
        var level = GameManager.CurrentChallengeModeLevelIndex + 1;
        Publish("challenge_started", ("car_type", carType), ("level", level), ("rank", Rank));
        Mobile("challenge_started", ("level", level), ("rank", Rank));
    }

    public void SendMultiStarted(string carType, int trophyCount)
    {
        // This is the room of the last matchmaking, so the event has to be sent before another
        // search replaces it.
        var room = MultiplayerManager.LastMatchmakingRoomName;
        Publish("multi_started", ("car_type", carType), ("room", room), ("trophy", trophyCount), ("rank", Rank));
        Mobile("multi_started", ("trophy", trophyCount), ("rank", Rank), ("room", room));
    }

    /// <param name="consumables">The names of the power-ups used, joined by "-", or "None".</param>
    public void SendMultiResult(string carType, string result, int trophyCount, int botpower, string consumables)
    {
        var room = MultiplayerManager.LastMatchmakingRoomName;
        // The car and the power-ups go only to Publish; Mobile gets the remaining values.
        Publish(
            "multi_result", ("car_type", carType), ("room", room), ("result", result), ("consumables", consumables),
            ("trophy", trophyCount), ("rank", Rank), ("bot_power", botpower));
        Mobile(
            "multi_result", ("trophy", trophyCount), ("rank", Rank), ("room", room), ("result", result), ("bot_power", botpower));
    }

    /// <summary>
    /// Unlike the other multiplayer events here, this one reads the trophies from OnlineServicePF
    /// instead of taking them from the caller. Mobile gets nothing but the state.
    /// </summary>
    public void SendRematchRequest(int state, string car, string result, int botpower)
    {
        Publish(
            "rematch_requested", ("car_type", car), ("room", MultiplayerManager.LastMatchmakingRoomName), ("result", result),
            ("rematch_state", state), ("trophy", OnlineServicePF.MyTrophy), ("rank", Rank), ("bot_power", botpower));
        Mobile("rematch_requested", ("rematch_state", state));
    }

    public void SendTryLoadLevel(GameType gameType, string car) => Send("tryLoadLevel", ("gameType", $"{gameType}"), ("car", car));

    public void SendEndLevel(EnGameMode mode, string car, float durationTook) =>
        Send("endLevel", ("mode", $"{mode}"), ("car", car), ("durationTook", durationTook));

    public void SendEndlessCoin(int overtakeCoins, int distanceCoins, int opposingLaneCoins) =>
        Send("endless_coin", ("overtakes", overtakeCoins), ("distance", distanceCoins), ("opposing_lane", opposingLaneCoins));

    public void SendMultiCoin(int skillCoins, int finishCoins) => Send("multi_coin", ("skill", skillCoins), ("finish", finishCoins));

    public void SendMultiplierShown(string gameMode, int amount) =>
        Send("multiplier_shown", ("game_mode", gameMode), ("amount", amount));

    public void SendMultiplierUsed() => Send("multiplier_used");

    public void SendMultiplierDismissed() => Send("multiplier_dismissed");

    public void SendConsumableUsed(ConsumableUseType useType) => Send("consumable_used", ("use_type", $"{useType}"));

    /// <param name="tour">The room for whose race the power-up is chosen.</param>
    public void SendConsumableTapped(Consumable consumable, bool equip, int tour) =>
        Send("consumable_equip_tapped", ("category", $"{consumable}"), ("equip", $"{equip}"), ("tour", $"{tour}"));

    public void SendSpecialFuelOffer(int fuelAmount, double fuelPercentage) =>
        Send("special_fuel_offer", ("fuel_amount", fuelAmount), ("fuel_percentage", fuelPercentage));

    /// <summary>
    /// Single races and multiplayer share one event name and differ only in game_mode, whereas the
    /// garage has an event of its own.
    /// </summary>
    public void SendPerformance(double averageFps, int quality, bool isMultiplayer) => Send(
        "race_performance", ("game_mode", isMultiplayer ? "multi" : "single"), ("quality_index", quality), ("average_fps", averageFps));

    public void SendGaragePerformance(double averageFps, int quality) =>
        Send("garage_performance", ("quality_index", quality), ("average_fps", averageFps));

    /// <summary>
    /// Only random matches have a stake. The 0 for all other types is what keeps both currency
    /// reports from being sent.
    /// </summary>
    private static int GetStake(GameType raceType) => raceType == GameType.MultiRandom ? MultiplayerManager.Stake : 0;

    /// <summary>
    /// Packs the details into one JSON text, with keys taken from the record's attributes. The
    /// first four arguments are all integers and matched by position, so swapping two of them would
    /// compile and mix up the reported values.
    /// </summary>
    private static string GetCustomData(string botSettingName) => JsonSerializer.Serialize(new AnalyticCustomData(
        Rank, OnlineServicePF.MyMultiplayerRaceCount, OnlineServicePF.MyTrophy, GameManager.MultiRematchCount, botSettingName,
        MultiplayerManager.LastMatchmakingRoomName,
        MultiplayerManager.GenerateRoomName(MultiplayerManager.GetHighestUnlockedRoomIndex())));

    /// <summary>Reports the level that was raced, since the player's own has already increased after a win.</summary>
    private void SendChallengeResult(string car, string result, int carOverall) => Publish(
        "challenge_result", ("car_type", car), ("result", result), ("challenge_level", GameManager.CurrentChallengeModeLevelIndex + 1),
        ("rank", Rank), ("car_overall", carOverall));

    /// <summary>
    /// Raises the counter that belongs to the type of race. Endless races are only counted,
    /// challenges are also checked for milestones, and every type without a case falls through to
    /// the multiplayer counters, so a new single-player type needs its own case.
    /// </summary>
    private void CountRace(GameType raceType, bool isWon)
    {
        switch (raceType)
        {
            case GameType.SingleEndless:
                Registry.EndlessPlayedCount++;
                return;
            case GameType.SingleChallenge:
                // The counter is raised before it is compared, so the third challenge sends
                // "challenge_played_3".
                SendIfReached("challenge_played_", ++Registry.ChallengePlayedCount, m_RacesPlayed);
                return;
        }

        SendIfReached("multi_played_", ++Registry.MultiPlayedCount, m_RacesPlayed);
        // Wins have their own counter, so a third win in the eighth race sends "multi_win_3",
        // although 8 is no threshold for races played.
        if (isWon) SendIfReached("multi_win_", ++Registry.MultiWinCount, m_RacesPlayed);
    }
}
