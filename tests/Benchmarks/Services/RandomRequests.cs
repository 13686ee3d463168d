/*
 * Plays several players in parallel, each against a model of its own that repeats the rules for
 * coins, experience and cars. Every wish is sent with the status it must get, and the model
 * changes only where the services should change something too. Inventories are compared with the
 * model at intervals and at the end. All players add to one counter of differences, whose goal is
 * zero.
 */
using System.Text.Json.Nodes;
using Duneshift.Game.Backend;

namespace Duneshift.Benchmarks.Services;

/// <summary>
/// Eight players send thousands of random wishes at once, honest, forged and repeated ones. A few lines of arithmetic
/// reckon what each should own.
/// </summary>
internal sealed class RandomRequests(ServiceCall call)
{
    private const int Players = 8;

    /// <summary>No session lives longer than these take by the <see cref="HurriedClock"/>.</summary>
    private const int Requests = 8000;

    private static readonly (string Name, int Price, int UnlockXp)[] m_Cars = [("G6", 5000, 30), ("Packrat", 11_000, 138), ("Skitter", 20_000, 337)];

    private int m_Differences;

    public void Run(Report report)
    {
        Parallel.For(0, Players, new ParallelOptions { MaxDegreeOfParallelism = Players }, Play);
        report.Title($"{Requests:#,0} random requests from {Players} players at once");
        report.Figure("differences from a simple model of the balances", m_Differences, goal: 0);
    }

    private void Play(int number)
    {
        // The player's number is the seed, so each player has the same wishes in every run; only
        // how the players' requests interleave varies.
        var chance = new Random(number);
        var player = new ServicePlayer(call, "the secret of random player " + number);
        var model = new Model();
        JsonObject? last = null;
        for (var i = 0; i < Requests / Players; i++)
        {
            switch (chance.Next(6))
            {
                case 0 or 1:
                    var (score, distance) = (chance.Next(1, 3000), chance.Next(3000, 6000));
                    last = player.Race(score, distance);
                    last["RequestId"] = "race " + i;
                    Expect(200, player.Ask("updateScore", last));
                    model.Race(score, distance);
                    break;
                // A repeat must succeed again, yet the model stays as it is, so a race paid twice
                // shows as a difference. Before the first race there is nothing to repeat, and the
                // wish falls through to the default.
                case 2 when last != null:
                    Expect(200, player.Ask("updateScore", last));
                    break;
                case 3:
                    var car = m_Cars[chance.Next(m_Cars.Length)];
                    var mayBuy = model.Xp >= car.UnlockXp && model.Coins >= car.Price && !model.Cars.Contains(car.Name);
                    Expect(mayBuy ? 200 : 400, player.Ask("buyItem", ServicePlayer.Purchase(car.Name, car.Price)));
                    if (mayBuy) model.Buy(car.Name, car.Price);
                    break;
                case 4:
                    // The highest price drawn is 4998, below the 5000 of this car, so a refusal is
                    // due whatever the player owns.
                    Expect(400, player.Ask("buyItem", ServicePlayer.Purchase("G6", chance.Next(-5000, 4999))));
                    break;
                default:
                    // Only the ticket is replaced. The race isn't kept in last, which would make a
                    // later repeat expect success for it.
                    var stolen = player.Race(500, 4000);
                    stolen["ticket"] = chance.Next();
                    Expect(400, player.Ask("updateScore", stolen));
                    break;
            }

            if (i % 10 == 0) Compare(player, model);
        }

        Compare(player, model);
    }

    private void Compare(ServicePlayer player, Model model)
    {
        var (_, inventory) = player.Ask("getUserInventory");
        var cars = inventory["Inventory"]!.AsArray().Select(item => item!["ItemId"]!.GetValue<string>());
        // The order counts as well: the inventory must list the first car and then the others as
        // they were bought.
        if (inventory["Currencies"]!["CO"]!.GetValue<int>() != model.Coins || !cars.SequenceEqual(model.Cars)) CountDifference();
    }

    private void Expect(int status, (int Status, JsonNode Answer) reply)
    {
        if (reply.Status != status) CountDifference();
    }

    /// <summary>
    /// The players' threads meet here, and a plain increment could lose counts.
    /// </summary>
    private void CountDifference() => Interlocked.Increment(ref m_Differences);

    private sealed class Model
    {
        public int Coins { get; private set; } = 500;

        public int Xp { get; private set; }

        public List<string> Cars { get; } = ["Prius"];

        /// <summary>
        /// A score of 2500 over 4000 brings 2000 + 200 = 2200 coins and 5 + 12 + 40 = 57
        /// experience. The division by 50 drops the remainder before it is halved.
        /// </summary>
        public void Race(int score, int distance)
        {
            Coins += Math.Min(score, 2000) + (int)(Math.Max(0, score - 2000) * 0.4);
            Xp += (int)(5 + 3.0 * distance / 1000 + distance / 50 * 0.5);
        }

        public void Buy(string car, int price)
        {
            Coins -= price;
            Cars.Add(car);
        }
    }
}
