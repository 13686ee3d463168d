using Duneshift.Engine;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Progression;
using Duneshift.Game.Store;
using Microsoft.Data.Sqlite;

namespace Duneshift.Benchmarks.Rewards;

/// <summary>
/// A player who plays every day, presses everything twice and has a bad connection. Compares the screens with the recorded
/// payments, and searches these for rewards that were paid twice.
/// </summary>
internal sealed class LongCareer
{
    private const int Days = 60;
    private const int RacesADay = 5;

    private const string Total = "SELECT coalesce(sum(change), 0) FROM ledger WHERE currency = $1";

    private const string Rewards = "SELECT * FROM ledger WHERE reason LIKE '%gift%' OR reason LIKE 'Mission%' OR reason LIKE 'Level%'";

    /// <summary>
    /// Finds rewards that were paid twice. Missions and gifts may repeat with their day or week, achievements and levels never.
    /// </summary>
    private const string PaidTwice =
        $"""
        SELECT count(*) FROM (
            SELECT 1 FROM ({Rewards}) JOIN (SELECT min(time) AS start FROM ledger)
            GROUP BY currency, reason, CASE
                WHEN reason LIKE 'Mission ACHIEVEMENTS%' OR reason LIKE 'Level%' THEN 0
                WHEN reason LIKE 'Mission WEEKLY%' THEN (time - start) / 604800
                ELSE (time - start) / 86400 END
            HAVING count(DISTINCT time) > 1)
        """;

    private static readonly Type[] m_Driven =
        [typeof(TakeoverComboMission), typeof(MaintainSpeedForDurationMission), typeof(UseNitroMission), typeof(UseHornMission)];

    private readonly RunningServices m_Services = new();

    public void Run(Report report)
    {
        using (m_Services)
        {
            var wrong = 0;
            for (var day = 0; day < Days; day++)
            {
                m_Services.StartGame();
                m_Services.LogIn();
                MissionManager.Instance.Pull();
                Wait(1);
                LiveThrough(day);
                m_Services.LosesAnswers = false;
                // By now all lost requests have been repeated.
                Wait(10);
                if (OnlineServicePF.Coins != Read(Total, "CO") || OnlineServicePF.Diamonds != Read(Total, "DI")) wrong++;
                m_Services.Time.Pass(TimeSpan.FromDays(1) - TimeSpan.FromSeconds(Clock.Real));
            }

            report.Title($"{Days} days of a player");
            report.Figure("rewards", Read($"SELECT count(*) FROM ({Rewards})"));
            report.Figure("level reached", OnlineServicePF.MyLevel);
            report.Figure("days with a balance that differs from the ledger", wrong, goal: 0);
            report.Figure("rewards paid twice", Read(PaidTwice), goal: 0);
        }
    }

    private void LiveThrough(int day)
    {
        Twice(() => OnlineServicePF.ClaimLandingDailyReward(_ => { }));
        Twice(() => OnlineServicePF.ClaimDailyReward2(_ => { }));
        for (var race = 0; race < RacesADay; race++)
        {
            Wait(90);
            OnlineServicePF.UpdateScore(new UpdateScoreParams
            {
                score = Chance.Range(50, 400), distance = Chance.Range(1000, 5000), overtakes = Chance.Range(5, 60), vehicleIndex = 1, maxSpeedKmh = 170,
                crashCount = race % 2, opponentScore = race % 3 - 1, mg = day % 2,
            });
        }

        foreach (var type in new[] { GiftType.Cash, GiftType.Diamond })
        {
            OnlineServicePF.BeginRewardedAd();
            Wait(10);
            OnlineServicePF.InformCloudWatchRewardedAd(RewardType.Gift, null);
            Twice(() => OnlineServicePF.HandleRewardedGifts(true, type));
        }

        Twice(() => OnlineServicePF.ClaimLevel2(1, (_, _, _, _) => { }));
        // No race was really driven, so set the progress of missions that count while driving.
        foreach (var mission in MissionManager.Instance.GetMissions().FindAll(mission => m_Driven.Contains(mission.LevelType))) mission.UpdateProgress(1);
        foreach (var mission in MissionManager.Instance.GetMissions().FindAll(mission => mission.CanCompleteLevel))
            Twice(() => mission.CompleteLevel(_ => { }, () => { }));
    }

    /// <summary>Claims twice. Sometimes the first answer gets lost, so that the second claim is what a player would do.</summary>
    private void Twice(Action claim)
    {
        m_Services.LosesAnswers = Chance.Value < 0.2f;
        claim();
        Wait(1.1f);
        m_Services.LosesAnswers = false;
        claim();
        Wait(1.1f);
    }

    private void Wait(float seconds) => m_Services.Host.Step((int)(seconds * 60));

    private long Read(string query, string? currency = null)
    {
        using var connection = new SqliteConnection($"Data Source={m_Services.File};Mode=ReadOnly;Pooling=False");
        connection.Open();
        using var command = connection.CreateCommand();
        command.CommandText = query;
        if (currency != null) command.Parameters.AddWithValue("$1", currency);
        return (long)command.ExecuteScalar()!;
    }
}
