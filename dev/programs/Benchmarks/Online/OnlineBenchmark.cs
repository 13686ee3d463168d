using System.Diagnostics;
using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Web;
using Duneshift.Game.Backend;
using Duneshift.Game.Online.Messages;
using Duneshift.Game.Online;

namespace Duneshift.Benchmarks.Online;

/// <summary>
/// Duels on the real server: how many it can handle, how old the opponent's states are, and the effect of damaged messages.
/// </summary>
public sealed class OnlineBenchmark : Benchmark
{
    private const int Rooms = 1000;
    private const int DamagedMessages = 10_000;
    private const int MillisecondsBetweenStates = 100;

    public override void Run(Report report)
    {
        // First, while this process isn't connected to a server.
        BotRaces.Run(report);
        var host = new GameHost(seed: 1);
        var folder = Directory.CreateTempSubdirectory("online-").FullName;
        using (var server = new ServerProcess(folder, 0, "--requests", "1000000", "--accounts", "1000000"))
        {
            Network.Server = server.Address;
            ServiceCall call = new HttpServices(server.Address).Call;
            MeasureBadLine(report, call, server.Address.Port);
            SendDamage(report, call, host);
            FillRooms(report, call, server);
        }

        using (var line = new LossyLine(delayMilliseconds: 50, jitterMilliseconds: 20, loss: 0.05, seed: 2))
        using (var server = new ServerProcess(folder, 0, "--outside", $"{line.Port}"))
        {
            line.ServerPort = server.Address.Port;
            new SeenOpponent().Measure(report, this, server.Address);
        }

        Directory.Delete(folder, recursive: true);
    }

    public override void Help(string[] args) => SeenOpponent.Drive(SeenOpponent.Meet(new Uri(args[0]), "the secret of the one who is seen"));

    private static void MeasureBadLine(Report report, ServiceCall call, int port)
    {
        using var line = new LossyLine(delayMilliseconds: 50, jitterMilliseconds: 20, loss: 0.05, seed: 1) { ServerPort = port };
        CrowdPlayer[] players = [new(call, "over a bad line, one"), new(call, "over a bad line, two")];
        Meet(players, _ => line.Port);
        Race(players, seconds: 30);
        report.Title("Two players, each hop 50 ms late and 5 % lost");
        Tell(report, players, mostMilliseconds: 150);
    }

    /// <summary>Sends the game its own messages, with a few changed bytes or cut short.</summary>
    private static void SendDamage(Report report, ServiceCall call, GameHost host)
    {
        using var peer = new CrowdPlayer(call, "the secret of a bad neighbour");
        peer.Join("damage");
        // Not on the game's thread, since waiting there for the services would keep both players silent too long.
        BackendClient.Connect(call);
        OnlineServicePF.LoginWithCustomId("the secret of the game itself");
        Pass(() => OnlineServicePF.IsWelcomeDataReceived);
        MultiplayerManager.SetupOrJoinFriendGame("damage", "", "");
        Pass(() => peer.Heard.Count > 0);
        var errors = Log.Errors;
        MultiplayerManager.SendTrafficInfo(new MultiplayerTrafficInfo { Vehicles = { new(1, 2, 3, 4), new(5, 6, 7, 8) } });
        MultiplayerManager.SendBeforeCountdown(new BeforeCountdownModel { WaitSeconds = 2 });
        MultiplayerManager.Ready("Prius", "white", null, 1);
        MultiplayerManager.SendWeather(Weather.Rainy);
        Pass(() => peer.Heard.Count >= 5);

        var chance = new Random(1);
        for (var i = 0; i < DamagedMessages; i++)
        {
            var message = peer.Heard[i % peer.Heard.Count].ToArray();
            for (var damage = chance.Next(1, 6); damage > 0; damage--) message[chance.Next(message.Length)] = (byte)chance.Next(256);
            peer.Say(i % 3 == 0 ? message.AsSpan(0, chance.Next(message.Length)) : message);
            // Not faster, or the rooms would disconnect who sends them.
            if (i % 5 == 0) Pass(() => true);
        }

        for (var i = 0; i < 100; i++) Pass(() => true);
        report.Title($"{DamagedMessages:#,0} damaged messages");
        report.Figure("exceptions that reached the loop", Log.Errors - errors, goal: 0);
        report.Figure("still connected", MultiplayerManager.IsOpponentConnected ? 1 : 0, goal: 1, atLeast: true);
        MultiplayerManager.Disconnect();

        void Pass(Func<bool> condition)
        {
            var patience = Stopwatch.StartNew();
            do
            {
                host.Step();
                peer.Update(5);
                Thread.Sleep(5);
            }
            while (!condition() && patience.Elapsed.TotalSeconds < 20);
        }
    }

    private static void FillRooms(Report report, ServiceCall call, ServerProcess server)
    {
        var players = new CrowdPlayer[2 * Rooms];
        // More at the same time would wait for each other.
        var eight = new ParallelOptions { MaxDegreeOfParallelism = 8 };
        Parallel.For(0, players.Length, eight, i => players[i] = new CrowdPlayer(call, "the secret of player number " + i));
        Meet(players, _ => null);
        var before = server.ProcessorTime;
        const int seconds = 20;
        Race(players, seconds);
        report.Title($"{Rooms:#,0} rooms at once");
        report.Figure("rooms with both players", players.Count(player => player.IsReady) / 2, goal: Rooms, atLeast: true);
        report.Figure("the server's share of a core", (server.ProcessorTime - before).TotalSeconds / seconds * 100, "%");
        Tell(report, players, mostMilliseconds: 50);
    }

    private static void Meet(CrowdPlayer[] players, Func<int, int?> portOf)
    {
        for (var i = 0; i < players.Length; i++) players[i].Join($"{players.Length}, {i / 2}", portOf(i));
        Run(players, 60, _ => { }, () => players.All(player => player.IsReady));
    }

    private static void Race(CrowdPlayer[] players, int seconds)
    {
        var next = new long[players.Length];
        var start = Environment.TickCount64;
        for (var i = 0; i < next.Length; i++) next[i] = start + i % MillisecondsBetweenStates;
        Run(players, seconds, i =>
        {
            if (Environment.TickCount64 < next[i]) return;
            next[i] += MillisecondsBetweenStates;
            players[i].SendState();
        }, () => false);
        // Receive the messages that are still on their way.
        Run(players, 1, _ => { }, () => false);
    }

    private static void Run(CrowdPlayer[] players, int mostSeconds, Action<int> act, Func<bool> isDone)
    {
        var (start, last) = (Stopwatch.StartNew(), 0.0);
        while (start.Elapsed.TotalSeconds < mostSeconds && !isDone())
        {
            var now = start.Elapsed.TotalMilliseconds;
            for (var i = 0; i < players.Length; i++)
            {
                act(i);
                players[i].Update((float)(now - last));
            }

            last = now;
            Thread.Sleep(1);
        }
    }

    private static void Tell(Report report, CrowdPlayer[] players, int mostMilliseconds)
    {
        var ages = players.SelectMany(player => player.Ages).Order().ToArray();
        report.Figure("states that arrive", 100.0 * ages.Length / players.Sum(player => player.Sent), "%");
        report.Figure("their age on arrival, median", ages[ages.Length / 2], "ms", mostMilliseconds);
        report.Figure("of 99 %", ages[ages.Length * 99 / 100], "ms");
        foreach (var player in players) player.Dispose();
    }
}
