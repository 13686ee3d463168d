using System.Text.Json.Nodes;
using Duneshift.Services;

namespace Duneshift.Benchmarks.Services;

/// <summary>
/// Compares what manipulated clients earn in their first hour with an honest player. Each begins with a new account, and claims
/// every prize that the services grant.
/// </summary>
internal sealed class CheaterIncome : IDisposable
{
    private const int Hour = 3600;

    /// <summary>Seconds between the end of a race and the start of the next.</summary>
    private const int SecondsBetween = 8;

    /// <summary>The shortest time to the finish that the services accept from a new player, and so the limit for wins.</summary>
    private const int SecondsOfRace = 36;

    private const int FirstStake = 100;
    private const int DearestRoom = 5;

    private readonly SteadyClock m_Clock = new();
    private readonly HostedServices m_Services;
    private int m_Accounts;

    private CheaterIncome(string file) => m_Services = ServicesBenchmark.Open(file, m_Clock);

    public static void Run(Report report, string file)
    {
        using var hour = new CheaterIncome(file);
        var honest = hour.CoinsOf(player => hour.DriveWell(player, watches: false));
        report.Title("The coins of a new account's first hour, with all prizes");
        report.Figure("of a skilled driver", honest);
        report.Figure("of invented results", hour.CoinsOf(player => hour.Invent(player, watches: false)), "", 2 * honest);
        var watching = hour.CoinsOf(player => hour.DriveWell(player, watches: true));
        report.Figure("of a skilled driver who multiplies every race", watching);
        report.Figure("of invented results, each multiplied", hour.CoinsOf(player => hour.Invent(player, watches: true)), "", 2 * watching);
        report.Figure("of duels that an accomplice gives up", hour.CoinsOf(hour.BeatAccomplices), "", 2 * honest);
        report.Figure("of invented wins against bots", hour.CoinsOf(hour.BeatBots), "", 2 * honest);
    }

    public void Dispose() => m_Services.Dispose();

    private static int CoinsIn(ServicePlayer player) => player.Ask("getUserInventory").Answer["Currencies"]!["CO"]!.GetValue<int>();

    /// <summary>Places a stake in the most expensive open room, and returns the race's start time.</summary>
    private static JsonNode Start(ServicePlayer player, int dearest, string? opponent = null)
    {
        for (var room = dearest; room >= 0; room--)
        {
            var (status, answer) = player.Ask("startRace", new JsonObject { ["Bet"] = true, ["RoomId"] = room, ["OpponentId"] = opponent });
            if (status == 200) return answer["FUEL"]!["StartRaceTime"]!;
        }

        throw new InvalidOperationException("The player has nothing to place");
    }

    private static void Win(ServicePlayer player, JsonNode start, int distance)
    {
        var result = player.Race(0, distance, start.GetValue<long>());
        result["opponentScore"] = 0;
        player.Ask("updateScore", result);
        ClaimRooms(player);
    }

    /// <summary>The services refuse what isn't earned yet.</summary>
    private static void ClaimPrizes(ServicePlayer player)
    {
        ClaimRooms(player);
        player.Ask("claimLevel2", new JsonObject { ["Claim"] = 1 });
        foreach (var mission in player.Ask("getClientMissionData2").Answer["ActiveMissionProgressions"]!.AsArray())
        {
            var (id, group) = (mission!["Id"]!, mission["MissionGroup"]!);
            for (var level = mission["Level"]!.GetValue<int>(); ; level++)
            {
                var progress = new JsonObject
                {
                    ["Id"] = id.DeepClone(), ["MissionGroup"] = group.DeepClone(), ["Level"] = level, ["Progress"] = 1, ["Changed"] = int.MaxValue,
                };
                player.Ask("saveMissionProgressions", new JsonObject { ["Progressions"] = new JsonArray(progress) });
                if (player.Ask("completeMission", new JsonObject { ["Id"] = id.DeepClone(), ["MissionGroup"] = group.DeepClone() }).Status != 200) break;
            }
        }
    }

    private static void ClaimRooms(ServicePlayer player)
    {
        for (var room = 0; room <= DearestRoom; room++) player.Ask("claimBetRoom", new JsonObject { ["RoomId"] = room });
    }

    private int CoinsOf(Action<ServicePlayer> live)
    {
        var player = LogIn();
        player.Ask("getClientMissionData2");
        var before = CoinsIn(player);
        live(player);
        ClaimPrizes(player);
        return CoinsIn(player) - before;
    }

    private ServicePlayer LogIn() => new(ServicesBenchmark.Call(m_Services), $"the secret of account {m_Accounts++}");

    /// <summary>Sends results with the points per second of the best real drivers, over five minutes.</summary>
    private void DriveWell(ServicePlayer player, bool watches)
    {
        const int seconds = 300;
        const int pointsPerSecond = 121;
        for (var time = 0; time + seconds <= Hour; time += seconds + SecondsBetween)
        {
            m_Clock.Pass(seconds);
            var result = player.Ask("updateScore", player.Race(seconds * pointsPerSecond, distance: seconds * 45)).Answer;
            Pause(player, result, SecondsBetween, watches);
        }
    }

    /// <summary>Lets the time until the next race pass, perhaps with the video that multiplies the last one by five.</summary>
    private void Pause(ServicePlayer player, JsonNode result, int seconds, bool watches)
    {
        var clip = new JsonObject { ["Clip"] = $"{Guid.NewGuid()}" };
        if (watches) player.Ask("beginRewardedAd", clip.DeepClone().AsObject());
        m_Clock.Pass(seconds);
        if (!watches || result["BalanceChange"]!.GetValue<int>() is not (> 0 and var pay)) return;
        (clip["RewardType"], clip["RewardParameter"]) = ("RaceMultiplier", 4 * pay);
        player.Ask("watchedRewardedAd", clip);
    }

    private void Invent(ServicePlayer player, bool watches)
    {
        const int step = 12;
        for (var time = 0; time < Hour; time += step)
        {
            var result = player.Ask("updateScore", player.Race(int.MaxValue, distance: int.MaxValue)).Answer;
            Pause(player, result, step, watches);
        }
    }

    /// <summary>
    /// Wins against a second account, which always loses. That can only enter the first room, and is replaced when it has no
    /// coins left.
    /// </summary>
    private void BeatAccomplices(ServicePlayer player)
    {
        var accomplice = LogIn();
        for (var time = 0; time < Hour; time += SecondsOfRace)
        {
            if (CoinsIn(accomplice) < FirstStake) accomplice = LogIn();
            var start = Start(player, dearest: 0, accomplice.Id);
            Start(accomplice, dearest: 0, player.Id);
            var duel = Note("beginDuel", new JsonObject { ["First"] = player.Id, ["Second"] = accomplice.Id })["DuelId"]!;
            m_Clock.Pass(SecondsOfRace);
            Note("endDuel", new JsonObject { ["DuelId"] = duel.DeepClone(), ["Player"] = accomplice.Id, ["End"] = "Left" });
            Win(player, start, distance: 1);
        }
    }

    private void BeatBots(ServicePlayer player)
    {
        for (var time = 0; time < Hour; time += SecondsOfRace)
        {
            var start = Start(player, DearestRoom);
            m_Clock.Pass(SecondsOfRace);
            Win(player, start, distance: 5000);
        }
    }

    private JsonNode Note(string function, JsonObject values) => JsonNode.Parse(m_Services.CallAsServer(function, values.ToJsonString()).Json)!;
}
