using Duneshift.Game.Backend;

namespace Duneshift.Game.Telemetry;

public sealed partial class Analytics
{
    private static int Rank => Utility.GetLevel(OnlineServicePF.MyXp);

    public void SendLevelStarted() => Send("level_started", ("rank", Rank));

    public void SendLevelCompleted() => Send("level_completed", ("rank", Rank));

    public void SendRaceStarted(
        GameType raceType, string car, string map, int carOverall, int fuelAmount, double fuelPercentage, string botSettingName) =>
        Send("race_started", ("race_type", $"{raceType}"), ("car_type", car), ("map_type", map), ("car_overall", carOverall),
            ("fuel_amount", fuelAmount), ("rank", Rank), ("fuel_percentage", fuelPercentage),
            ("bot_setting_name", botSettingName));

    public void SendChallengeStarted(string carType) =>
        Send("challenge_started", ("car_type", carType), ("challenge_level", OnlineServicePF.ChallengeModeLevel + 1), ("rank", Rank));

    public void SendTryLoadLevel(GameType gameType, string car) => Send("tryLoadLevel", ("gameType", $"{gameType}"), ("car", car));

    public void SendEndLevel(EnGameMode mode, string car, float durationTook) =>
        Send("endLevel", ("mode", $"{mode}"), ("car", car), ("durationTook", durationTook));

    public void SendRaceResult(
        GameType raceType, string car, string result, int carOverall, int xpDif, int carDif, int crashCount, int distance,
        int xp, int botpower, string botSettingName, int score)
    {
        Send("race_result", ("race_type", $"{raceType}"), ("car_type", car), ("result", result), ("car_overall", carOverall),
            ("opponent_exp_dif", xpDif), ("opponent_car_dif", carDif), ("crash_count", crashCount), ("distance", distance),
            ("xp_gained", xp), ("bot_power", botpower), ("bot_setting_name", botSettingName), ("score", score));
        if (raceType == GameType.SingleEndless) Registry.EndlessPlayedCount++;
    }
}
